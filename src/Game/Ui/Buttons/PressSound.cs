namespace Mirelglow;

/// <summary>The click of a button, heard when the finger goes down.</summary>
public sealed class PressSound : Component, IPressListener
{
    void IPressListener.OnPress(bool down)
    {
        if (down) GuiSettings.PlayUiButtonPressSound();
    }
}
