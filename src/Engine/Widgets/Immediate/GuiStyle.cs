using System.Numerics;

namespace Glow;

/// <summary>How one kind of immediate-mode control looks. Copy one to change it.</summary>
public sealed class GuiStyle
{
    public TextStyle Text { get; init; } = new() { Size = 18, Alignment = TextAlignment.Center };
    public Color Background { get; set; }
    public Color PressedBackground { get; set; }

    /// <summary>Replaces the plain background; its borders keep their size.</summary>
    public Sprite? Picture { get; set; }
    public Sprite? PressedPicture { get; set; }
    public float BorderScale { get; set; } = 1;
    public bool WordWrap { get; set; }
    public Vector2 Padding { get; set; } = new(8, 4);

    public GuiStyle Copy() => new()
    {
        Text = Text.Copy(), Background = Background, PressedBackground = PressedBackground,
        Picture = Picture, WordWrap = WordWrap, Padding = Padding,
        PressedPicture = PressedPicture, BorderScale = BorderScale,
    };
}
