namespace Glow;

/// <summary>A whole texture or a part of it.</summary>
public class TextureWidget : PictureWidget
{
    [Stored] Texture? texture;
    [Stored] Rect part = Rect.Unit;
    Sprite? picture;

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture != value)
            {
                (texture, picture) = (value, null);
                Redraw();
            }
        }
    }

    /// <summary>0 to 1 from the bottom left; beyond that the texture's edges are drawn on or repeated.</summary>
    public Rect Part { get => part; set { if (part != value) (part, picture) = (value, null); } }

    protected override Sprite? Picture
    {
        get
        {
            if (texture == null) return null;
            float width = texture.Width, height = texture.Height;
            return picture ??= new()
            {
                Texture = texture,
                Area = new(part.X * width, (1 - part.Top) * height, part.Width * width, part.Height * height),
                Size = new(width * part.Width, height * part.Height),
            };
        }
    }
}
