namespace Mirelglow;

/// <summary>
/// A candy in the picture of a lesson. One of them gives the colour; the others keep their distance to their parent in the
/// cycle of three colours, so a picture stays right in every colour.
/// </summary>
public sealed class CandySprite : Component
{
    const int NotDetected = -1;

    public ColorKind colorKind;
    public ItemKind itemKind;
    /// <summary>The object's own picture when unset.</summary>
    public SpriteWidget? sprite;
    /// <summary>Whose colour it follows; none for the one that gives the colour.</summary>
    public CandySprite? parentCandy;
    /// <summary>Steps to the parent's colour, from the colours that the picture was made with.</summary>
    public int colorOffset = NotDetected;

    public bool IsAlpha => parentCandy == null;

    public Campaign GetCampaign() => The.levelCampaign;

    public void CheckComponents()
    {
        sprite ??= Get<SpriteWidget>();
        if (colorKind == ColorKind.None && sprite != null) ReadFromSprite(sprite.SpriteName);
        SetSprite();
    }

    // The last kind that such a picture can show wins.
    void ReadFromSprite(string name)
    {
        foreach (var item in EnumText.Values<ItemKind>())
        {
            if (!ShowsColours(item)) continue;
            foreach (var color in EnumText.Values<ColorKind>())
            {
                if (GameLogic.GetSprite(item, GetCampaign(), color) != name) continue;
                (colorKind, itemKind) = (color, item);
                break;
            }
        }
    }

    // The others have no picture for each colour, and asking for one is an error.
    static bool ShowsColours(ItemKind item) =>
        item is ItemKind.Normal or ItemKind.Wrapped or ItemKind.LineHorizontal or ItemKind.LineVertical or ItemKind.Bomb;

    public void SetSprite()
    {
        if (itemKind == ItemKind.None)
        {
            Log.Info("Unknown color or item kind", Owner);
            return;
        }
        var color = colorKind;
        if (parentCandy != null)
        {
            DetectOffset(parentCandy);
            color = Follow(parentCandy.colorKind);
        }
        if (sprite == null) return;
        sprite.SpriteName = GameLogic.GetSprite(itemKind, GetCampaign(), color);
        SetName(sprite);
    }

    // Beside a colour from outside the cycle, any of the cycle is another one.
    ColorKind Follow(ColorKind parentColor) =>
        (int)parentColor <= CandySpriteSet.endColor ? (ColorKind)CandySpriteSet.NormalizeColor((int)parentColor + colorOffset)
        : colorOffset == 0 ? parentColor : (ColorKind)colorOffset;

    void DetectOffset(CandySprite parent)
    {
        if (colorOffset == NotDetected) colorOffset = CandySpriteSet.NormalizeColorOffset((int)colorKind - (int)parent.colorKind);
    }

    void SetName(SpriteWidget picture) => picture.Owner.Name = (IsAlpha ? "Alpha" : "") + "Candy" + picture.SpriteName;
}
