namespace Mirelglow;

/// <summary>Marks the button that closes a popup.</summary>
public sealed class CloseButton : Component
{
    public Widget? uiWidget;

    public void ApplyGuiSettings(GuiSettings guiSettings) { }
}

/// <summary>Marks the cross that closes a popup.</summary>
public sealed class CloseCrossButton : Component
{
    public void ApplyGuiSettings(GuiSettings guiSettings) { }
}
