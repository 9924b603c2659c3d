using System.Globalization;

namespace Mirelglow;

/// <summary>What every level has, whatever is played on it: its goal, limits, target score and editor data.</summary>
/// <remarks>Names of the stored fields are keys of level files and must keep their spelling and order.</remarks>
public abstract class LevelConfigAbstract : Component, IRecord
{
    public const int AuthorMaxLength = 40;
    public const int AuthorEmailMaxLength = 50;
    public const int DescriptionMaxLength = 200;

    [Json] public LevelDifficultyCategory levelDifficultyCategory;
    [Json] public int purchaseCount;
    [Json] public float retentionLoss, difficultyAverage;
    /// <summary>For the first star.</summary>
    [Json] public int TargetScore = 100000;
    [Json] public string? author, authorEmail, id, description;
    [Json] public WinCondition WinCondition;
    /// <summary>0: no limit.</summary>
    [Json] public int MoveLimit = 50;
    /// <summary>Seconds; 0: no limit.</summary>
    [Json] public int TimeLimit;
    /// <summary>Unix time of the last save.</summary>
    [Json] public int version;
    [Json] public int patchVersion;
    [Json] public int scene = 2;
    [Json] public List<LevelModifier?>? levelModifiers;
    [Json] public BackgroundKind backgroundKind;

    /// <summary>The completion that the game has just seen was the first.</summary>
    [NotStored] public bool firstCompletion;
    /// <summary>Shared with the level list.</summary>
    [NotStored] public LevelParameters? levelParameters;

    /// <summary>The game's code name and the level's number over all campaigns: "Mirelglow07".</summary>
    public override string Name
    {
        get => string.Create(CultureInfo.InvariantCulture, $"{The.config.codename}{levelParameters?.indexTotal ?? 0:00}");
        set => base.Name = value;
    }

    public string GetLevelName() => Name;
    public string FullName => $"{description} {author} ({id})";

    /// <summary>Tells it from all other levels.</summary>
    public void AssignIdFromGuid() => id = Guid.NewGuid().ToString();

    public override string ToString()
    {
        if (levelParameters != null)
            return $"{EnumText.Name(levelParameters.campaign)} {levelParameters.index} {Name}";
        Log.Error("No levelPArametrs found for this LevelConfig. So returning ToString just Name ..", this);
        return "LevelConfig unknownCampaignAndIndex " + Name;
    }

    public virtual IEnumerable<WinCondition> AllWinConditions => [WinCondition];
    public virtual bool IsTimeLimit => TimeLimit > 0;
    public virtual bool IsMoveLimit => MoveLimit > 0;
    public abstract bool isTutorial();

    // Longer for those who have failed often.
    public int GetTimeLimit() => GlobalLogic.GetLimitUsingDynamicDifficulty(this, TimeLimit);
    public int GetMoveLimit() => GlobalLogic.GetLimitUsingDynamicDifficulty(this, MoveLimit);

    public LoseConditionForLevelArrange LoseConditionForLevelArrange =>
        IsMoveLimit ? LoseConditionForLevelArrange.Moves
        : IsTimeLimit ? LoseConditionForLevelArrange.Time
        : LoseConditionForLevelArrange.None;

    public Race GetRace() => The.campaignSetup.GetRace(levelParameters!.campaign);
    public LevelRequirements GetRequirements() => levelParameters!.requirements ?? new LevelRequirements();

    /// <summary>Those under which the level opens by itself.</summary>
    public LevelRequirements GetAutoUnlockRequirements() => levelParameters!.requirementsAutomatic ?? new LevelRequirements();

    public virtual int GetScene() => scene;
    public virtual string GetSceneString() => "";

    /// <summary>The score for so many stars.</summary>
    public abstract int GetNeededScoreFor(int stars);

    public void SetLevelParameters(LevelParameters? parameters) => levelParameters = parameters;
    public void CreateNewLevelParameters() => levelParameters = new LevelParameters { levelConfig = this };
    public void SetCampaignIndex(Campaign campaign, int index) => (levelParameters!.campaign, levelParameters.index) = (campaign, index);
    public void SetIndexTotal(int totalIndex) => levelParameters!.indexTotal = totalIndex;

    /// <summary>The scene object takes the level's name.</summary>
    public void NormalizeName() => Owner.Name = Name;

    /// <summary>The scene object keeps its name and takes the level's number.</summary>
    public void NormalizeIndex() =>
        Owner.Name =
            string.Create(CultureInfo.InvariantCulture, $"{Owner.Name.TrimEnd("0123456789".ToCharArray())}{levelParameters!.indexTotal}");

    /// <summary>Brings limits, scores and texts into their bounds.</summary>
    public virtual void CheckAndFix()
    {
        MoveLimit = Math.Max(MoveLimit, 0);
        TimeLimit = Math.Max(TimeLimit, 0);
        TargetScore = Math.Max(TargetScore, 1);
        author = Shorten(author, AuthorMaxLength);
        authorEmail = Shorten(authorEmail, AuthorEmailMaxLength);
        description = Shorten(description, DescriptionMaxLength);
        if (WinCondition == WinCondition.None) WinCondition = WinCondition.Scores;
        if (!IsTimeLimit && !IsMoveLimit) MoveLimit = 1;
    }

    static string? Shorten(string? text, int length)
    {
        if (text != null) Utils.LimitLength(ref text, length);
        return text;
    }

    /// <summary>Makes the level playable when it starts.</summary>
    public virtual void Check() { }

    public virtual void BeforeSave() => version = Utils.GetUnixTime();
    public virtual void UpdatePachVersion() => patchVersion = Utils.GetUnixTime();
    public virtual void ApplyPatch(LevelConfigPatch patch) => (MoveLimit, TimeLimit) = (patch.moves, patch.time);

    /// <summary>A digest of the board and the goal.</summary>
    public abstract string GetStructureHash();

    /// <summary>A digest of all that makes the level, but not of its limits: patches may change them.</summary>
    public abstract string GetFullHash();

    /// <summary>The mechanics that the level uses, some more than once.</summary>
    public abstract IEnumerable<MechanicKind> ListMechanics();
    public IEnumerable<MechanicKind> ListUniqueMechanics() => ListMechanics().Distinct();

    /// <summary>For the log; players read the texts below.</summary>
    public virtual string GetWinConditionDescription() => $"Level: {levelParameters?.indexTotal ?? 0} {EnumText.Name(WinCondition)}";
    public string GetTargetText() => Localization.Format("TargetScore", TargetScore).Trim();
    public abstract string GetLostTargetText(LostCondition lostCondition);
    public abstract string GetShortTargetText();
    public abstract string GetFullTargetText();
}
