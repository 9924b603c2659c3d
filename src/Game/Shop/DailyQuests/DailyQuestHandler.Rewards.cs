namespace Mirelglow;

// A reward is paid once the server has closed its quest, or no longer lists it. The quest leaves the list in the same frame.
public static partial class DailyQuestHandler
{
    const int RewardMilliseconds = 1500;

    /// <summary>Closes the quest without its reward.</summary>
    public static void DeleteFromDatabase(DailyQuestConfig quest) =>
        Server.SendPostRequest(DailyQuestDoneRequest.CreateRequest(quest.questId, The.config.gameId));

    /// <param name="afterFailure">The server was not heard. The player may try again.</param>
    public static void DeleteFromDatabaseAndGiveReward(DailyQuestConfig quest, Action? afterSuccess, Action? afterFailure = null)
    {
        if (FindCompleted(quest) is not { } listed
            || DailyQuestDoneRequest.CreateRequest(quest.questId, The.config.gameId) is not { } request)
        {
            // A finished one that is gone was paid when its day was over.
            (quest.isCompleted && FindCompleted(quest) == null ? afterSuccess : afterFailure)?.Invoke();
            return;
        }
        listed.isClaimed = true;
        Saves.SaveProgress();
        Server.SendPostRequest(request, answer =>
        {
            if (!WWWRequestEncoder.IsConfirmed(answer, out _))
            {
                afterFailure?.Invoke();
                return;
            }
            // The list may have been replaced meanwhile; if the quest is gone, it was paid then.
            if (FindCompleted(quest) is { } closed) Pay(closed);
            afterSuccess?.Invoke();
        });
    }

    static DailyQuestConfig? FindCompleted(DailyQuestConfig quest) =>
        currentDailyQuests.Find(other => other.questId == quest.questId && other.isCompleted);

    static void Pay(DailyQuestConfig quest)
    {
        if (Give(quest) is { } given) Show(given);
    }

    // The player did not ask for it now.
    static void PayLate(DailyQuestConfig quest)
    {
        if (Give(quest) is { } given) QuietMoment.Await(() => Show(given));
    }

    static Reward? Give(DailyQuestConfig quest)
    {
        currentDailyQuests.Remove(quest);
        var given = quest.rewardItem?.Process();
        Saves.SaveProgress();
        GetPlayerDailyQuests(() => The.gameEventManager.Fire(new GameEventDailyQuestRewardCollected(quest.questType!)));
        DailyQuestCollected.ReportDailyQuestCompleted(quest.questType!);
        return given;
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
