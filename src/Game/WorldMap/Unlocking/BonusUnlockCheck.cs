namespace Mirelglow;

/// <summary>
/// Holds the loaders of a group of levels, and tells the player once in a run when a bonus level among them has come within reach.
/// </summary>
public sealed class BonusUnlockCheck : Component
{
    const float DelaySeconds = 0.1f;

    sealed class Memory
    {
        public readonly Dictionary<int, bool> Introduced = [];
    }

    /// <summary>By the level's total number.</summary>
    public static Dictionary<int, bool> levelsIntroduced => Host.Current.State<Memory>().Introduced;

    protected override void OnSceneStart() => CallLater(CheckLevelState, DelaySeconds);

    public void CheckLevelState()
    {
        foreach (var (i, child) in Owner.Children.Index())
        {
            if (child.Get<LevelButtonNewLoaderEngine>()?.levelButton?.currentLevel is not { levelParameters: { } place } level) continue;
            if (ProgressLogic.GetLevelUnlockState(level) == UnlockState.Completed) continue;
            if (LevelGate.ActionOf(level) is not (LevelButtonAction.ShowBonusPopupStart or LevelButtonAction.ShowBonusPopupForUnlocking))
            {
                // The group's first level must be won before anything is told.
                if (i == 0) return;
            }
            else if (!levelsIntroduced.GetValueOrDefault(place.indexTotal))
            {
                levelsIntroduced[place.indexTotal] = true;
                popupOpen(level);
                return;
            }
        }
    }

    public void popupOpen(LevelConfigAbstract level) => BonusUnlockedPopup.ShowPopup(level);
}
