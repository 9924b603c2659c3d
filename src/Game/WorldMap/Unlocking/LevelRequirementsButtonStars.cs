/*
 * Weighs the spendable stars against a level's requirement on Sync, and sends a player who is
 * short to an incomplete level through EarnStars. The inherited UnlockLevel spends no stars, so a
 * caller that wants them spent must rebind the unlock button after Sync.
 */
namespace Mirelglow;

/// <summary>The player must have so many stars to spend.</summary>
public sealed class LevelRequirementsButtonStars : LevelRequirementsButton
{
    public LabelWidget? starPanelName, starPanelDescr;
    public Button? StarsButton;

    protected override Button? ActionButton => StarsButton;

    public override void Sync(LevelConfigAbstract level)
    {
        base.Sync(level);
        int owned = ProgressLogic.GetSpendableStars(), needed = levelRequirements.GetStars();
        // Holding 4 of 10 offers EarnStars; 10 of 10 already shows the unlock button.
        if (!Offer(levelRequirements.IsStars, owned >= needed, EarnStars)) return;
        starPanelName?.Text = owned < needed
            ? Localization.Format("starsPanelName", owned, needed)
            : Localization.Format("starsPanelNameDone", owned, needed);
        starPanelDescr?.Text = Localization.Format("starsPanelDescr", needed);
    }

    /// <summary>Offers the first level that has a star left.</summary>
    public static void EarnStars()
    {
        Log.Info("Loading first incomplete level - earn more stars!");
        The.scenesLogic.LoadIncompletedLevel();
    }
}
