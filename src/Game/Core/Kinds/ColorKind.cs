namespace Mirelglow;

/// <summary>
/// The colours of pieces. A level with four colours uses the values 1 to 4. Levels, sprites and texts name the members;
/// the digit belongs to the name and is not the value.
/// </summary>
public enum ColorKind
{
    /// <summary>No colour; in a goal any colour.</summary>
    None = 0,
    /// <summary>In a level: a colour is drawn.</summary>
    Random = None,
    Green0 = 1,
    Red1 = 2,
    Blue5 = 3,
    Violet3 = 4,
    Orange4 = 5,
    Yellow2 = 6,
    ResourceWood = 7,
    ResourceIron = 8,
    ResourceCoal = 9,
    ResourceStone = 10,
    /// <summary>Gold and negative candies report this plus their kind, so they match only their own.</summary>
    Special = 100,
}
