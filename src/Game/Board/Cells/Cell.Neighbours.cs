namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>None when a wall stands between.</summary>
    public Cell? GetNeighbourCell(int dx, int dy) => throw new NotImplementedException();
    public CandyObject? GetNeighbour(int dx, int dy) => GetNeighbourCell(dx, dy)?.candy;
    public Cell? GetDownCellRaw() => throw new NotImplementedException();
    public Cell? GetTeleportTarget() => throw new NotImplementedException();
    public bool TeleportEnabled() => cellConfig.TeleportEnabled();
    /// <summary>A piece waits to come out of a teleport here, and <paramref name="candidate"/> is another way in.</summary>
    public bool FallBusyByTeleport(Cell candidate) => throw new NotImplementedException();
    void FillNeighbours() => throw new NotImplementedException();
}
