namespace Mirelglow;

/// <summary>One quest whose bar fills; then the next one takes its place. It takes no input, and stops nothing.</summary>
public sealed class DailyQuestProgressionPopup : Component
{
    public required DailyQuestSlot dailyQuestSlot;
    /// <summary>Seconds in which the bar fills.</summary>
    public int duration = 2;

    Action? showNext;

    /// <param name="updatedQuests">What is still to be shown. Changes of quests that the player no longer has are passed over.</param>
    public static void ShowNext(SceneObject parent, DailyQuestProgressionPopup template,
        Dictionary<int, DailyQuestProgression> updatedQuests)
    {
        foreach (var quest in DailyQuestHandler.currentDailyQuests)
        {
            if (!updatedQuests.Remove(quest.questId, out var change)) continue;
            var popup = AddChild(parent, template);
            popup.showNext = () => ShowNext(parent, template, updatedQuests);
            popup.Fill(quest, change);
            return;
        }
    }

    void Fill(DailyQuestConfig quest, DailyQuestProgression change)
    {
        dailyQuestSlot.Show(quest);
        var filling = Tween.Begin<TweenFillProgress>(dailyQuestSlot.progressBar.Owner, duration);
        filling.from = quest.ShareOf(change.Was);
        filling.to = quest.ShareOf(quest.currentProgress);
        filling.Method = EaseMethod.EaseInOut;
        dailyQuestSlot.progressBar.Value = filling.from;
        filling.OnFinished.SetOnce(OnAnimationFinished);
    }

    public void OnAnimationFinished()
    {
        showNext?.Invoke();
        Destroy(Owner);
    }
}
