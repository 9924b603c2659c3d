/*
 * Shows a sprite that is set directly, and redraws only when it changes.
 */
namespace Glow;

/// <summary>A sprite of any origin.</summary>
public class Sprite2DWidget : PictureWidget
{
    [Stored] Sprite? sprite;

    public Sprite? Sprite { get => sprite; set { if (sprite != value) { sprite = value; Redraw(); } } }
    protected override Sprite? Picture => sprite;
}
