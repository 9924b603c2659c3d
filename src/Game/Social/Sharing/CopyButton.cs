namespace Mirelglow;

/// <summary>Puts a text on the clipboard, and then says so.</summary>
public sealed class CopyButton : Component, IClickListener
{
    public required LabelWidget label;

    [NotStored] public string Text = "";
    [NotStored] public Action? Copied;

    public void OnClick()
    {
        Device.Clipboard = Text;
        UIUtils.Localize(label, "CopyDone");
        Copied?.Invoke();
    }
}
