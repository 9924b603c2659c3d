namespace Mirelglow;

/// <summary>One square of a level, as it starts.</summary>
public sealed class CellConfig : IRecord
{
    public const int ColorOffset = 1;

    /// <summary>The square belongs to the field and holds pieces.</summary>
    [Json] public bool isAvalable;
    /// <summary>Pieces fall through the square though it is not part of the field.</summary>
    [Json] public bool isPassable = true;
    [Json] public ItemKind startItem;
    /// <summary>None: a colour is drawn.</summary>
    [Json] public ColorKind startColor;
    [Json] public CellKind cellKind;
    [Json] public bool cage, collector;
    [Json] public TeleportConfig? teleport;
    [Json] public SpellKind bonusBooster;
    [Json] public GravityDirection gravity;
    [Json] public GeneratorState generator;
    /// <summary>Of a moving jelly, a tornado or a bomb.</summary>
    [Json] public int lives;
    /// <summary>On the right edge.</summary>
    [Json] public bool wall;
    /// <summary>On the lower edge.</summary>
    [Json] public bool wallHorizontal;
    [Json] public bool changeling;
    /// <summary>A place in the level's list of checkpoints.</summary>
    [Json] public int checkpoint;

    /// <summary>An ordinary square with a candy. Whether pieces pass, lives and checkpoint stay.</summary>
    public void SetDefault()
    {
        Clear();
        isAvalable = true;
        startItem = ItemKind.Normal;
    }

    /// <summary>Takes away all that stands on the square. Whether it exists or lets pieces pass, lives and checkpoint stay.</summary>
    public void Clear()
    {
        startItem = ItemKind.None;
        startColor = ColorKind.None;
        cellKind = CellKind.Normal;
        cage = collector = wall = wallHorizontal = changeling = false;
        teleport = null;
        bonusBooster = SpellKind.None;
        gravity = GravityDirection.Down;
        generator = GeneratorState.Default;
    }

    public bool IsJelly => cellKind is CellKind.Jelly1 or CellKind.Jelly2 or CellKind.Jelly3 or CellKind.Jelly4;
    public bool IsCellOverCandy() => false;
    public bool IsJellyOverCandy() => cellKind == CellKind.MovingJelly;

    /// <summary>The jelly is hidden under a piece that fills the square.</summary>
    public bool IsJellyInvisible() => IsJelly && PieceSetup.Of(startItem).Has(PieceTraits.FillsSquare);

    /// <summary>Another square like this one, which shares nothing with it.</summary>
    public CellConfig Copy()
    {
        var copy = (CellConfig)MemberwiseClone();
        if (teleport != null)
            copy.teleport = new TeleportConfig { column = teleport.column, row = teleport.row, enabled = teleport.enabled };
        return copy;
    }

    public bool TeleportEnabled() => teleport is { enabled: true };
}

/// <summary>Where pieces that leave a square appear again. Column and row -1: no place chosen yet.</summary>
public sealed class TeleportConfig : IRecord
{
    [Json] public int column, row;
    [Json] public bool enabled;

    public bool Enabled() => enabled;

    public void Enable()
    {
        enabled = true;
        if (column == -1 && row == -1) column = row = 0;
    }

    public void Disable() => enabled = false;
}
