/*
 * Fills its rows on start through DailyQuestSlot.Fill, which also chooses between the offline and
 * the no-quests label and gives each completed quest's button TryToCollectReward. A click there
 * goes back to the row's Collect, which asks the server. The callback here runs only after
 * success, so a refused reward changes neither layout nor label.
 */
namespace Mirelglow;

/// <summary>Today's quests, and their rewards to collect.</summary>
public class DailyQuestPopup : IngamePopup
{
    public LabelWidget? HeaderLabel;
    public SceneObject? CloseButtons;
    public List<DailyQuestSlot> dailyQuestSlots = [];
    public Table? table;
    public LabelWidget? noInternetLabel;
    public required LabelWidget noQuestsLabel;
    public AudioClip? rewardCollectedSound;
    /// <summary>Of the words on a collect button.</summary>
    public Color finTextColor = new(131, 81, 6, 255);

    [NotStored] public List<DailyQuestConfig> quests = [];

    public static void ShowPopup(Action? onClose) => ShowPopupInternal(onClose);

    public static void ShowPopupInternal(Action? onClose)
    {
        if (!PrefabLibrary.TryShow<DailyQuestPopup>(onClose)) Log.Warning("Popup not found: DailyQuestsPopup");
    }

    protected override void ManualStart() => SetupEverything();

    public virtual void SetupEverything()
    {
        quests = DailyQuestSlot.Fill(dailyQuestSlots, noInternetLabel, noQuestsLabel, finTextColor, TryToCollectReward);
        table?.Reposition();
    }

    public virtual void TryToCollectReward(DailyQuestConfig quest, DailyQuestSlot row) => row.Collect(quest, () =>
    {
        table?.Reposition();
        SoundUtils.PlaySound(rewardCollectedSound);
        // The row has hidden itself before this runs, so collecting the last one leaves none
        // active and brings up the label.
        noQuestsLabel.Owner.Active = !dailyQuestSlots.Exists(other => other.Owner.Active);
    });
}
