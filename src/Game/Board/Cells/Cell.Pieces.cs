using System.Numerics;

namespace Mirelglow;

// The factory of pieces. A start position is where the piece appears; from there it moves into the square by itself.
public sealed partial class Cell
{
    /// <summary>Makes one piece of this kind here.</summary>
    /// <param name="offsetX">With an offset, in squares, the piece appears beside the square and moves in.</param>
    public void FillCandy(int? offsetX, int? offsetY, ItemKind kind, ColorKind? color, bool silent, CellConfig? initialConfig) => throw new NotImplementedException();
    public void AddRandomColorCandy(Action<ColorKind?> addCandy, ColorKind? color) => throw new NotImplementedException();

    public NormalCandy? AddNormalCandy(ColorKind? color, Vector3? startPosition = null, CellConfig? initialConfig = null,
        CandyObject.MovementKind? customMovementKind = null) => throw new NotImplementedException();
    public void AddLineCandy(ColorKind? color, Vector3? startPosition = null, LineCandyOrientation? orientation = null, bool silent = false) => throw new NotImplementedException();
    public void AddWrappedCandy(ColorKind? color, Vector3? startPosition = null, bool silent = false) => throw new NotImplementedException();
    public void AddWrappedBomb(Vector3? startPosition = null, bool silent = false) => throw new NotImplementedException();
    public WrappedBomb? AddWrappedBigBomb(Vector3? startPosition = null, bool silent = false) => throw new NotImplementedException();
    public void AddBombCandy(ColorKind? color, Vector3? startPosition = null) => throw new NotImplementedException();
    public void AddMegaCandy(Vector3? startPosition = null, bool silent = false) => throw new NotImplementedException();
    public Chocolate? AddChocolate(int spawnColor = -1) => throw new NotImplementedException();
}
