namespace Mirelglow;

/// <summary>A bonus level that is not open yet: what it will give, and how many stars it takes.</summary>
public sealed class PopupBonusUnavailable : PopupBonusStart
{
    public static new bool PopupExists() => PopupManager.PopupExists<PopupBonusUnavailable>();
    public static new void ShowPopup(Action? onClose, LevelConfigAbstract level) => TryShow<PopupBonusUnavailable>(onClose, level);

    // In the other starts Return plays the level.
    protected override void ManualUpdate() { }
}
