/*
 * Finds its sprite by name, in the atlas if there is one and otherwise among the assets. The
 * search waits until the picture is asked for, and a new atlas or name makes it run again.
 */
namespace Glow;

/// <summary>A sprite of an atlas, by name. A missing name shows nothing.</summary>
public class SpriteWidget : PictureWidget
{
    [Stored] Atlas? atlas;
    [Stored, SpriteRef] string spriteName = "";
    Sprite? sprite;
    /// <summary>
    /// Kept apart from the sprite so that a search that found null is not repeated at each read.
    /// </summary>
    bool looked;

    public Atlas? Atlas { get => atlas; set { atlas = value; LookAgain(); } }

    public string SpriteName
    {
        get => spriteName;
        set
        {
            if (spriteName != value)
            {
                spriteName = value ?? "";
                LookAgain();
            }
        }
    }

    protected override Sprite? Picture
    {
        get
        {
            if (looked) return sprite;
            looked = true;
            return sprite = spriteName == "" ? null : atlas != null ? atlas.Get(spriteName) : Assets.Load<Sprite>(spriteName);
        }
    }

    void LookAgain()
    {
        looked = false;
        Redraw();
    }
}
