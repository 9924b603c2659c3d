namespace Mirelglow;

/// <summary>The mission of one of the first levels: as high as its goals need, and closing by itself only the first time.</summary>
public sealed class MissionTutorialPopup : MissionPopup
{
    // Every show makes a new copy of the popup.
    sealed class Shown
    {
        public bool Before;
    }

    /// <summary>Its height follows the goals, which stand below each other in the grid.</summary>
    public required Widget panel;
    public required UIGridScaler grid;
    /// <summary>The panel's height without goals, and the greatest that leaves room for the character above it.</summary>
    public int minHeight = 500, enableUnit = 570;

    public new static bool PopupExists() => PopupManager.PopupExists<MissionTutorialPopup>();

    public static void ShowPopup(LevelConfigAbstract? level, Action? onClose) =>
        Show<MissionTutorialPopup>(level, onClose, instantAppear: false);

    public override void SetLevel(LevelConfigAbstract level)
    {
        base.SetLevel(level);
        grid.Sync();
        panel.Height = minHeight + grid.buttonHeight * grid.GetObjects().Count(static goal => goal.Active);
        if (unitTexture != null) unitTexture.Owner.Active = panel.Height <= enableUnit;
    }

    protected override bool ClosesByItself()
    {
        var shown = Host.Current.State<Shown>();
        bool isFirst = !shown.Before;
        shown.Before = true;
        return isFirst;
    }
}
