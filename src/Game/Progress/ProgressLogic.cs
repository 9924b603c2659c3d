/*
 * Judges from a LevelProgress whether its level counts as completed or as started. IsCompleted and
 * IsStarted are independent tests over the same record: both accept a best score of at least 1,
 * and each falls back on a counter of its own. They only read the record they are given, so
 * neither needs the other to be called first, and neither saves anything.
 */
namespace Mirelglow;

/// <summary>The rules over the player's progress: what is open, won, earned and next. Only what says so saves.</summary>
public static partial class ProgressLogic
{
    public static CampaignProgress? GetCampaignProgress(Campaign campaign) => throw new NotImplementedException();
    /// <summary>
    /// The answer may be null, while IsCompleted and IsStarted read their argument at once, so
    /// check it before passing it on to them.
    /// </summary>
    public static LevelProgress? GetLevelProgress(Campaign campaign, int index) => throw new NotImplementedException();
    /// <summary>
    /// The answer may be null. The overloads that take a nullable level, such as IsLevelUnlocked
    /// and IsLevelCompleted, accept it as it is; CalculateStarsRaw and IsLastNormalLevel ask for a
    /// real level.
    /// </summary>
    public static LevelConfigAbstract? GetLevelConfig(Campaign campaign, int levelIndex) => throw new NotImplementedException();
    public static LevelRequirements GetRequirements(Campaign campaign, int index) => throw new NotImplementedException();
    public static LevelRequirements GetAutoUnlockRequirements(Campaign campaign, int index) => throw new NotImplementedException();

    /// <summary>
    /// Compare the answer with named states, not by size, as the numbers are no scale from open to
    /// closed: Completed is 0, Locked is 5 and CompletedAndLocked is 6. A test for Completed alone
    /// misses CompletedAndLocked. An UnlockState that was never set also reads as Completed, since
    /// that is the zero value.
    /// </summary>
    public static UnlockState GetLevelUnlockState(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static UnlockState GetCampaignUnlockState(Campaign campaign) => throw new NotImplementedException();
    public static bool IsCampaignUnlocked(Campaign campaign) => throw new NotImplementedException();
    public static bool IsCampaignRequirementsNotMet(Campaign campaign) => throw new NotImplementedException();
    /// <summary>
    /// Answers with a state and not with yes or no, whatever the name suggests, so a caller has to
    /// compare it with the states that it accepts.
    /// </summary>
    public static UnlockState IsCampaignAvailable(Campaign campaign) => throw new NotImplementedException();
    public static bool IsLevelUnlocked(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static bool IsLevelUnlocked(Campaign campaign, int index) => throw new NotImplementedException();
    public static bool IsLevelWithRequirements(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static bool IsLevelCompleted(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static bool IsLevelCompleted(Campaign campaign, int index) => throw new NotImplementedException();
    /// <summary>
    /// Either sign is enough. A best score of 1 completes the level even with TimesCompleted at 0,
    /// and a level finished with a score of 0 still counts through TimesCompleted at 1. With both
    /// at 0 it is not completed, however often it was failed.
    /// </summary>
    public static bool IsCompleted(LevelProgress progress) => progress.MaxScores >= 1 || progress.TimesCompleted > 0;
    /// <summary>
    /// A failed try counts as a start even without a score: MaxScores 0 with TimesFailed 2 is
    /// started, but not completed unless TimesCompleted says so. A score of 1 or more satisfies
    /// both tests, so "started" does not mean "still unfinished".
    /// </summary>
    public static bool IsStarted(LevelProgress progress) => progress.MaxScores >= 1 || progress.TimesFailed > 0;
    public static bool IsLevelStarted(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static bool IsCampaignCompleted(Campaign campaign) => throw new NotImplementedException();
    public static bool IsCampaignStarted(Campaign campaign) => throw new NotImplementedException();
    public static bool IsGameCompleted() => throw new NotImplementedException();
    public static int GetCompletedLevelsCount(Campaign campaign) => throw new NotImplementedException();
    public static int GetTotalCompletedLevelsCount(ProgressAbstract? progress) => throw new NotImplementedException();
    public static int GetCompletedLevelsCountInCampaign(ProgressAbstract? progress, Campaign campaign) => throw new NotImplementedException();

    public static void UnlockLevel(Campaign campaign, int index) => throw new NotImplementedException();
    public static void CompleteLevel(Campaign campaign, int index) => throw new NotImplementedException();
    public static void SetLevelTimestamp(Campaign campaign, int levelIndex) => throw new NotImplementedException();
    public static void SetLevelCompletedRaw(Campaign campaign, int levelIndex, int scores) => throw new NotImplementedException();
    public static void SetLevelCompleted(Campaign campaign, int levelIndex, int scores) => throw new NotImplementedException();

    public static int CalculateStarsRaw(LevelConfigAbstract level, float scores) => throw new NotImplementedException();
    public static int CalculateStars(LevelConfigAbstract level, float scores) => throw new NotImplementedException();
    public static int CalculateStars(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static int CalculateStars(Campaign campaign, int levelIndex, float scores) => throw new NotImplementedException();
    public static int CalculateStars(Campaign campaign, int levelIndex) => throw new NotImplementedException();
    public static int GetLevelScores(Campaign campaign, int levelIndex) => throw new NotImplementedException();
    public static int GetCurrentStars(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static int GetTotalStars() => throw new NotImplementedException();
    public static int GetSpendableStars() => throw new NotImplementedException();
    public static bool SpendStars(int amount) => throw new NotImplementedException();
    public static int GetStarsInCampaign(Campaign campaign) => throw new NotImplementedException();
    public static int GetTotalStarsInCampaign(Campaign campaign) => throw new NotImplementedException();
    public static void AssignBoughtStars(int amount) => throw new NotImplementedException();

    public static long GetCurrentScore() => throw new NotImplementedException();
    public static long GetLeaderboardScore() => throw new NotImplementedException();
    public static Dictionary<int, int> GetScoreList(FriendInfo? friendInfo, Campaign campaign) => throw new NotImplementedException();
    public static int GetScore(FriendInfo? friendInfo, LevelConfigAbstract? level) => throw new NotImplementedException();
    public static LevelsStatus GetAllLevelScores() => throw new NotImplementedException();

    public static int GetKeys(Campaign campaign, int level) => throw new NotImplementedException();
    public static void AddKeys(int amount, Campaign campaign, int level) => throw new NotImplementedException();
    public static void AddKey(Campaign campaign, int level) => throw new NotImplementedException();
    public static int GetRemainingKeys(Campaign campaign, int level) => throw new NotImplementedException();

    public static void ExpireArtifacts() => throw new NotImplementedException();
    public static bool HasArtifact(ArtifactKind kind) => throw new NotImplementedException();
    public static Artifact? GetArtifact(ArtifactKind kind) => throw new NotImplementedException();
    public static bool RemoveAllArtifacts(ArtifactKind kind) => throw new NotImplementedException();
    public static void AddArtifact(ArtifactKind kind, int duration = 0, int level = 1) => throw new NotImplementedException();

    public static void AddChallenge(ChallengeEvent challengeEvent) => throw new NotImplementedException();
    public static void InvalidateChallenges() => throw new NotImplementedException();
    public static void CleanupChallenges() => throw new NotImplementedException();
    public static bool TriggerChallenge(Campaign campaign, int level) => throw new NotImplementedException();
    public static void SetBonusReceived(string bonusId) => throw new NotImplementedException();

    public static Campaign GetMaxUnlockedCampaign(LevelType levelTypes) => throw new NotImplementedException();
    public static Campaign GetLastCampaign() => throw new NotImplementedException();
    public static Campaign GetLastCampaignByLevelType(LevelType levelType) => throw new NotImplementedException();
    public static int GetMaxLevelIndex(LevelType levelType) => throw new NotImplementedException();
    public static bool IsLastNormalLevel(LevelConfigAbstract level) => throw new NotImplementedException();
    public static int GetMaxUnlockedLevelIndexInCampaign(Campaign campaign) => throw new NotImplementedException();
    public static LevelConfigAbstract? GetNextUnlockedLevel() => throw new NotImplementedException();
    public static bool IsLevelCurrent(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static bool CanSkipMap(LevelConfigAbstract? next) => throw new NotImplementedException();
    public static void StartCampaign(Campaign campaign) => throw new NotImplementedException();
    public static void StartMaxCampaign() => throw new NotImplementedException();
    public static bool IsRewardAlreadyReceived(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static void SetupDefaultSave(ProgressAbstract progress) => throw new NotImplementedException();
}
