using System.Numerics;

namespace Glow;

/// <summary>How one kind of immediate-mode control looks.</summary>
public sealed class GuiStyle
{
    public TextStyle Text { get; init; } = new() { Size = 18, Alignment = TextAlignment.Center };
    public Color Background { get; init; }
    public Color PressedBackground { get; init; }

    /// <summary>Replaces the plain background; its borders keep their size.</summary>
    public Sprite? Picture { get; init; }
    public Sprite? PressedPicture { get; init; }
    public float BorderScale { get; init; } = 1;
    public bool WordWrap { get; init; }
    public Vector2 Padding { get; init; } = new(8, 4);
}
