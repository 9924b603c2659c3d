/*
 * Passes its own type to the inherited ShowOrStart, and looks for that same type in PopupExists.
 */
namespace Mirelglow;

/// <summary>The start of a bonus level.</summary>
public class PopupBonusStart : RewardLevelStart
{
    public static new bool PopupExists() => PopupManager.PopupExists<PopupBonusStart>();
    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => ShowOrStart<PopupBonusStart>(onClose, level);
}
