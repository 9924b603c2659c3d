namespace Mirelglow;

/// <summary>A daily quest as a row: what to do, how far it is, and its reward.</summary>
public sealed class DailyQuestSlot : Component
{
    public LabelWidget? header;
    public required LabelWidget description, progressText, collectButtonText, rewardAmountLabel;
    public required ProgressBar progressBar;
    public required Button collectButton;
    public required SpriteWidget rewardImage;
    /// <summary>What the quest counts.</summary>
    public SpriteWidget? picture;
    public SceneObject? finishedMark, newObject;

    public void Hide()
    {
        collectButton.IsEnabled = false;
        Owner.Active = false;
    }

    /// <summary>With its bar, whether it is completed or not.</summary>
    public void Show(DailyQuestConfig quest)
    {
        header?.Text = Localization.Get(quest.questType ?? "");
        description.Text = Localization.Get(quest.questType + "_description");
        picture?.SpriteName = AllDailyQuests.PictureOf(quest.questType);
        if (quest.rewardItem is { } reward)
        {
            rewardImage.SpriteName = RewardHelper.GetSharpestSpriteName(reward);
            rewardAmountLabel.Text = reward.rewardType == RewardType.UNLIMITED_LIVES
                ? Localization.Format("RewardMinutes", (int)(reward.amount * 60))
                : reward.amount > 1 ? Numbers.Write(reward.amount) : "";
        }
        progressBar.Owner.Active = true;
        progressBar.Value = quest.ShareOf(quest.currentProgress);
        progressText.Text = $"{Numbers.Write(quest.currentProgress)}/{Numbers.Write(quest.completedValue)}";
        finishedMark?.Active = quest.isCompleted;
        Owner.Active = true;
    }

    /// <summary>The button takes the bar's place.</summary>
    public void OfferReward(Color textColor, Action collect)
    {
        progressBar.Owner.Active = false;
        collectButton.Owner.Active = collectButton.IsEnabled = true;
        collectButton.OnClick.Set(collect);
        collectButtonText.Color = textColor;
    }

    /// <summary>The button rests until the server has spoken; then the row goes, or shakes its head.</summary>
    public void Collect(DailyQuestConfig quest, Action afterSuccess)
    {
        if (!collectButton.IsEnabled) return;
        collectButton.IsEnabled = false;
        DailyQuestHandler.DeleteFromDatabaseAndGiveReward(quest, () =>
        {
            if (IsDestroyed) return;
            Hide();
            afterSuccess();
        }, () =>
        {
            if (IsDestroyed) return;
            collectButton.IsEnabled = true;
            Refusal.Show(collectButton.Owner);
        });
    }

    /// <summary>Fills the rows with the player's quests, or shows why there are none. Answers those that got a row.</summary>
    public static List<DailyQuestConfig> Fill(List<DailyQuestSlot> rows, LabelWidget? noInternetLabel,
        LabelWidget noQuestsLabel, Color finTextColor,
        Action<DailyQuestConfig, DailyQuestSlot> collect)
    {
        rows.ForEach(row => row.Hide());
        bool isOnline = DailyQuestHandler.IsOnline;
        List<DailyQuestConfig> quests = isOnline ? [.. DailyQuestHandler.currentDailyQuests.Take(rows.Count)] : [];
        noInternetLabel?.Owner.Active = !isOnline;
        noQuestsLabel.Owner.Active = isOnline && quests.Count == 0;
        foreach (var (quest, row) in quests.Zip(rows))
        {
            row.Show(quest);
            if (quest.isCompleted) row.OfferReward(finTextColor, () => collect(quest, row));
        }
        return quests;
    }
}
