using System.Numerics;

namespace Mirelglow;

[Flags]
public enum PieceTraits
{
    None = 0,
    /// <summary>The level editor paints it.</summary>
    HasBrush = 1,
    /// <summary>The view of a high board can stay with it.</summary>
    IsSpecial = 2,
    /// <summary>Hides the jelly below it.</summary>
    FillsSquare = 4,
    /// <summary>Its square in a level says how many moves it counts.</summary>
    HasLives = 8,
    /// <summary>Goals call each of its colours by a word of its own.</summary>
    HasWordForEachColour = 16,
}

/// <summary>How a piece comes onto the board.</summary>
/// <param name="Start">Where it appears, to move into its square from there; none: in the square.</param>
/// <param name="Colour">None: the board chooses one.</param>
/// <param name="Config">The level's own record, for the first pieces.</param>
public readonly record struct NewPiece(ItemKind Kind, Vector3? Start, ColorKind? Colour, bool Silent, CellConfig? Config);

/// <param name="colour">For a booster piece the number of its <see cref="SpellKind"/>.</param>
/// <param name="assert">A missing template is an error.</param>
public delegate SceneObject? PieceTemplate(GamePrefabs all, ColorKind colour, bool assert);

/// <summary>What is known of a kind of piece without having one: a row of <see cref="PieceSetup"/>.</summary>
/// <param name="make">Puts one into a square; none for what only goals name, and for what only other pieces become.</param>
/// <param name="mechanic">What it brings into a level.</param>
public sealed class PieceInfo(
    ItemKind kind, Action<Cell, NewPiece>? make = null, PieceTemplate? template = null, MechanicKind mechanic = MechanicKind.None,
    PieceTraits traits = PieceTraits.None)
{
    public ItemKind Kind => kind;
    public Action<Cell, NewPiece>? Make => make;
    public PieceTemplate? Template => template;
    public MechanicKind Mechanic => mechanic;

    /// <summary>It comes in the colours up to this one.</summary>
    public ColorKind LastColour { get; init; }
    /// <summary>Squares along each side.</summary>
    public int Size { get; init; } = 1;
    /// <summary>The name of its colour follows. None: nothing but the board shows it.</summary>
    public string? Picture { get; init; } = EnumText.Name(kind);

    public bool Has(PieceTraits trait) => (traits & trait) != 0;
}
