using System.Numerics;

namespace Mirelglow;

/// <summary>Takes the presses on one square.</summary>
public sealed class CandyObjectTouch : Component
{
    [NotStored] public Cell? cell;
    /// <summary>The press has chosen its direction.</summary>
    [NotStored] public bool choosen;
    /// <summary>The press has selected the piece here.</summary>
    [NotStored] public bool selected;
    /// <summary>The chosen direction, in columns and rows.</summary>
    [NotStored] public int sx, sy;
    /// <summary>Where the press began, in squares.</summary>
    [NotStored] public Vector3 originPosition;

    public void ManualStart(Cell cell) => this.cell = cell;
    public void UnselectCandy() => throw new NotImplementedException();
}
