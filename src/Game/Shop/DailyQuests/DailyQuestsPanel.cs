/*
 * Fills its rows at scene start as the popup does, through DailyQuestSlot.Fill, but only where a
 * world map exists. It then goes over the filled rows again to mark the new quests and rewrite the
 * reward amounts. After a successful collect it lays out the rows anew and refreshes the map's
 * button.
 */
namespace Mirelglow;

/// <summary>Today's quests as a page of the bag. It marks those that are new.</summary>
public sealed class DailyQuestsPanel : Component
{
    public List<DailyQuestSlot> dailyQuestSlots = [];
    public Table? table;
    public Grid? grid;
    public LabelWidget? noInternetLabel;
    public required LabelWidget noQuestsLabel;
    /// <summary>Of the words on a collect button.</summary>
    public Color finTextColor = new(131, 81, 6, 255);
    public AudioClip? rewardCollectedSound;

    [NotStored] public List<DailyQuestConfig> quests = [];

    protected override void OnSceneStart() => SetupEverything();

    public void SetupEverything()
    {
        if (WorldMapLogic.instance == null)
        {
            // Without a map the rows are hidden and quests stays as it was.
            dailyQuestSlots.ForEach(row => row.Hide());
            return;
        }
        quests = DailyQuestSlot.Fill(dailyQuestSlots, noInternetLabel, noQuestsLabel, finTextColor, TryToCollectReward);
        // New quests are taken to be the last in the list: with 3 quests and 1 new, firstNew is 2
        // and only the third row is marked.
        int firstNew = quests.Count - DailyQuestHandler.GetNewQuestsAmount();
        for (int i = 0; i < quests.Count; i++)
        {
            dailyQuestSlots[i].newObject?.Active = i >= firstNew;
            // Replaces the text that Show wrote; an amount of 1 or less, or no reward, leaves it
            // empty.
            dailyQuestSlots[i].rewardAmountLabel.Text = quests[i].rewardItem is { amount: > 1 and var amount } ? Numbers.Write(amount) : "";
        }
        Reposition();
    }

    public void TryToCollectReward(DailyQuestConfig quest, DailyQuestSlot row) => row.Collect(quest, () =>
    {
        Reposition();
        WorldMapLogic.instance?.dailyQuestPopupButton?.Refresh();
        SoundUtils.PlaySound(rewardCollectedSound);
        noQuestsLabel.Owner.Active = !dailyQuestSlots.Exists(other => other.Owner.Active);
    });

    void Reposition()
    {
        table?.Reposition();
        grid?.Reposition();
    }
}
