namespace Glow;

public sealed class GuiSkin
{
    static readonly Color violet = Color.Parse("#53309A"), deep = Color.Parse("#2E1660"),
        paper = Color.Parse("#FFF9EA"), ink = Color.Parse("#7A4A3A");

    public GuiStyle Label { get; set; } = new() { Text = new() { Size = 18, Alignment = TextAlignment.Left }, Padding = new(2, 2) };
    public GuiStyle Button { get; set; } = new() { Background = violet.WithAlpha(0.92f), PressedBackground = deep };
    public GuiStyle Box { get; set; } = new() { Background = deep.WithAlpha(0.7f) };

    public GuiStyle TextField { get; set; } = new()
    {
        Text = new() { Size = 18, Alignment = TextAlignment.Left, Color = ink }, Background = paper, PressedBackground = Color.White,
    };

    public GuiStyle Toggle { get; set; } = new() { Text = new() { Size = 18, Alignment = TextAlignment.Left }, Padding = new(30, 2) };

    /// <summary>The chosen one of several.</summary>
    public GuiStyle Selected { get; set; } = new() { Background = Color.Parse("#35A81E"), PressedBackground = Color.Parse("#0B4424") };
}
