using System.Globalization;

namespace Mirelglow;

// A reward is claimed from the server, which grants it once: to the first claim of all the player's devices. It is paid, and the quest
// leaves the list, in the frame that hears so.
public static partial class DailyQuestHandler
{
    const int RewardMilliseconds = 1500;

    /// <summary>Closes the quest without its reward.</summary>
    public static void DeleteFromDatabase(DailyQuestConfig quest) => Server.SendPostRequest(DoneRequest(quest));

    /// <param name="afterSuccess">Also when another device was faster, and the reward is there.</param>
    /// <param name="afterFailure">The server was not heard. The player may try again.</param>
    public static void DeleteFromDatabaseAndGiveReward(DailyQuestConfig quest, Action? afterSuccess, Action? afterFailure = null)
    {
        // A finished one that is gone was paid when its day was over.
        if (FindCompleted(quest) == null) (quest.isCompleted ? afterSuccess : afterFailure)?.Invoke();
        else if (DoneRequest(quest) is { } request) Claim(quest, request, Show, afterSuccess, afterFailure);
        else afterFailure?.Invoke();
    }

    // The player did not ask for it now.
    static void ClaimLate(DailyQuestConfig quest)
    {
        if (DoneRequest(quest) is { } request) Claim(quest, request, static given => QuietMoment.AwaitVisit(() => Show(given)), null, null);
    }

    static void Claim(DailyQuestConfig quest, DailyQuestDoneRequest request, Action<Reward> show,
        Action? afterSuccess, Action? afterFailure)
    {
        Saves.SaveProgress();                                          // or a kill before the answer would leave an unfinished quest
        Server.SendPostRequest(request, answer =>
        {
            bool isGranted = WWWRequestEncoder.IsConfirmed(answer, out string? refusal) || refusal == ErrorException.UnknownQuest;
            if (!isGranted && refusal != ErrorException.AlreadyRewarded)
            {
                afterFailure?.Invoke();
                return;
            }
            // The claim may have been sent twice.
            if (FindCompleted(quest) is { } closed) Settle(closed, isGranted, show);
            afterSuccess?.Invoke();
        });
    }

    static void Settle(DailyQuestConfig quest, bool isGranted, Action<Reward> show)
    {
        currentDailyQuests.Remove(quest);
        Store.Delete(ClaimKey(quest));
        var given = isGranted ? quest.rewardItem?.Process() : null;
        Saves.SaveProgress();
        GetPlayerDailyQuests(() => The.gameEventManager.Fire(new GameEventDailyQuestRewardCollected(quest.questType!)));
        if (!isGranted) return;
        DailyQuestCollected.ReportDailyQuestCompleted(quest.questType!);
        if (given != null) show(given);
    }

    static DailyQuestConfig? FindCompleted(DailyQuestConfig quest) =>
        currentDailyQuests.Find(other => (other.questId, other.day) == (quest.questId, quest.day) && other.isCompleted);

    static DailyQuestDoneRequest? DoneRequest(DailyQuestConfig quest) =>
        DailyQuestDoneRequest.CreateRequest(quest.questId, The.config.gameId, quest.day, ClaimOf(quest));

    static string ClaimKey(DailyQuestConfig quest) => string.Create(CultureInfo.InvariantCulture, $"questClaim{quest.day}-{quest.questId}");

    /// <summary>
    /// The same for each try. It is made when the quest is finished, so it is on the disk before it goes out. And it stays with the device:
    /// saves travel to others, and the reward must not come on both.
    /// </summary>
    static string ClaimOf(DailyQuestConfig quest)
    {
        if (Store.Get(ClaimKey(quest), "") is { Length: > 0 } known) return known;
        string claim = WWWRequestEncoder.GetRandomData();
        Store.Set(ClaimKey(quest), claim);
        FrameSave.Ask();
        return claim;
    }

    static void Show(Reward given)
    {
        if (Storytelling.IsRunning || The.scenesLogic.IsGameScene()) RewardFlight.Start(given);
        else if (!CustomContentPopup.CustomPopupExists(CustomPopupTab.Tab7)) RewardHelper.ShowPopupReward(new BonusResponse(given), null);
        else
            CustomContentPopup.ShowPage<VideoadsRewardPopup>(CustomPopupTab.Tab7, instant: false,
                () => RewardFlight.Start(given), RewardMilliseconds)
                ?.Init((int)MathF.Ceiling(given.amount), RewardHelper.GetSharpestSpriteName(given), autoclose: false);
    }
}
