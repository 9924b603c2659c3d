namespace Mirelglow;

/// <summary>Another try at a bonus level.</summary>
public sealed class PopupBonusRestart : RewardLevelStart
{
    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => ShowOrStart<PopupBonusRestart>(onClose, level);

    /// <summary>For templates that call it: the play button does the work.</summary>
    public void RestartBonusLevel() { }
}
