namespace Mirelglow;

/// <summary>Whether buttons show their keys, in games whose setup has such keys.</summary>
public sealed class ToggleShortcutsButton : Component
{
    public required Toggle shortcutsCheckbox;

    protected override void OnCreated()
    {
        shortcutsCheckbox.SetSilently(GuiBase.ShowShortcuts);
        shortcutsCheckbox.OnChange.Set(ToggleShortcuts);
        Owner.Active = The.setup.allowShortCuts;
    }

    public void ToggleShortcuts() => GuiBase.ShowShortcuts = shortcutsCheckbox.Value;
}
