namespace Mirelglow;

/// <summary>A card or row of the shop.</summary>
public abstract class ShopEntry : Component
{
    /// <summary>Until its list lets it fade in.</summary>
    public void SetTransparent()
    {
        foreach (var part in Owner.GetAll<Region>()) part.Alpha = 0;
    }
}
