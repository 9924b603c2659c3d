using System.Numerics;

namespace Glow;

/// <summary>One text that floats beside the pointer until it is cleared.</summary>
public sealed class HoverTip : Component
{
    public LabelWidget? Label;

    /// <summary>Grows round the text.</summary>
    public Widget? Background;
    public Vector2 Padding = new(24, 16);
    public float FadeSeconds = 0.12f;

    string shown = "";

    static HoverTip? Instance
    {
        get => Host.Current.State<Holder>().HoverTip.Alive();
        set => Host.Current.State<Holder>().HoverTip = value;
    }

    /// <summary>An empty text hides it.</summary>
    public static void Show(string text) => Instance?.Set(text);
    public static void Hide() => Show("");

    protected internal override void OnCreated()
    {
        Instance = this;
        Tint.SetAlpha(Owner, 0);
    }

    protected internal override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    void Set(string text)
    {
        if (text == shown) return;
        shown = text;
        TweenAlpha.Begin(Owner, FadeSeconds, text == "" ? 0 : 1);
        if (text == "" || Label == null) return;
        Label.Text = text;
        var size = Label.NaturalSize + 2 * Padding;
        if (Background != null) Background.Size = size;
        if (Owner.InterfaceRoot() is not { } root) return;
        // Above the pointer, and wholly inside the window.
        var at = (Pointer.Position - new Vector2(Screen.Width, Screen.Height) / 2) / root.PixelsPerUnit + new Vector2(0, size.Y / 2 + 30);
        Vector2 room = Vector2.Max((root.Size - size) / 2, default);
        at = Vector2.Clamp(at, -room, room);
        Owner.Position = root.Owner.ToWorld(new(at, 0));
    }

    sealed class Holder
    {
        public HoverTip? HoverTip { get; set; }
    }
}
