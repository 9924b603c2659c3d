namespace Mirelglow;

public enum BrushKind
{
    None, Available, Pasable, Cage, Empty, Jelly, Candy, Collector, Gravity, GeneratorOn, GeneratorOff,
    Default, Copy, Paste, Wall, HorizontalWall, Changeling, InputGate, OutputGate, Gold,
}

/// <summary>What a stroke does to the squares that it meets.</summary>
/// <param name="Jelly">What a jelly brush paints, and what a candy brush lays under its piece.</param>
public readonly record struct Brush(
    BrushKind Kind, ItemKind Item = ItemKind.None, ColorKind Colour = ColorKind.None, CellKind Jelly = CellKind.Normal,
    GravityDirection Gravity = GravityDirection.Down)
{
    public string Name => Kind switch
    {
        BrushKind.Candy => EditorSkin.Text("Brush", Item),
        BrushKind.Jelly => EditorSkin.Text("Brush", Jelly),
        BrushKind.Gravity => EditorSkin.Text("Brush", Gravity),
        _ => EditorSkin.Text("Brush", Kind),
    };

    /// <summary>The others work on the square where the stroke begins, and on no more.</summary>
    public bool CanBeDragged =>
        Kind is not (BrushKind.Copy or BrushKind.InputGate or BrushKind.OutputGate) && !CandyHelper.IsMultiCellCandy(Item);

    /// <summary>Roots have a brush for each colour instead.</summary>
    public bool TakesColour => Kind == BrushKind.Candy && CandyHelper.HasColor(Item) && Item != ItemKind.Harvest;
}
