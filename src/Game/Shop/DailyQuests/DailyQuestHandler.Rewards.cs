namespace Mirelglow;

// A reward is paid once the server has closed its quest, and the quest leaves the list in the same frame.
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
            afterFailure?.Invoke();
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

    // Its answer was lost, or the game was closed: a claimed quest that the server no longer lists is due.
    static void SettleClaim(DailyQuestConfig claimed)
    {
        if (FindCompleted(claimed) is { } stillOpen) stillOpen.isClaimed = true;
        else if (!currentDailyQuests.Exists(other => other.questId == claimed.questId)) Pay(claimed);
    }

    static void Pay(DailyQuestConfig quest)
    {
        State.Paid++;
        currentDailyQuests.Remove(quest);
        var given = quest.rewardItem?.Process();
        Saves.SaveProgress();
        if (given != null) Show(given);
        GetPlayerDailyQuests(() => The.gameEventManager.Fire(new GameEventDailyQuestRewardCollected(quest.questType!)));
        DailyQuestCollected.ReportDailyQuestCompleted(quest.questType!);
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
