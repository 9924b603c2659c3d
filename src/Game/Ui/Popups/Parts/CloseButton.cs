namespace Mirelglow;

/// <summary>Marks the button with a word that closes a popup.</summary>
public sealed class CloseButton : Component
{
    public Widget? uiWidget;

    /// <summary>Its look is its template's, whatever the settings say.</summary>
    public void ApplyGuiSettings(GuiSettings guiSettings) { }
}

/// <summary>Marks the cross that closes a popup.</summary>
public sealed class CloseCrossButton : Component
{
    /// <inheritdoc cref="CloseButton.ApplyGuiSettings"/>
    public void ApplyGuiSettings(GuiSettings guiSettings) { }
}
