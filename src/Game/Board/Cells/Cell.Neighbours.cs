namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>None when a wall stands between.</summary>
    public Cell? GetNeighbourCell(int dx, int dy)
    {
        if (board.GetCell(column + dx, row + dy) is not { } neighbour) return null;
        bool isWalled = dx switch { -1 => neighbour.wall, 1 => wall, _ => false }
            || dy switch { -1 => neighbour.wallHorizontal, 1 => wallHorizontal, _ => false };
        return isWalled ? null : neighbour;
    }

    public CandyObject? GetNeighbour(int dx, int dy) => GetNeighbourCell(dx, dy)?.candy;

    /// <summary>The next square of the field along this one's gravity, across holes that let pieces pass.</summary>
    public Cell? GetDownCellRaw()
    {
        cellConfig.gravity.GetOffset(out int dx, out int dy);
        var before = this;
        for (int i = 1; i < The.level!.MaxSize; i++)
        {
            if (dy > 0 && before.wallHorizontal || dx > 0 && before.wall) return null;
            if (board.GetCell(column + dx * i, row + dy * i) is not { } next) return null;
            if (dy < 0 && next.wallHorizontal || dx < 0 && next.wall) return null;
            if (next.cellConfig.isAvalable) return next;
            if (!next.cellConfig.isPassable) return null;
            before = next;
        }
        return null;
    }

    /// <summary>
    /// The empty square that this generator fills. Where moving jellies lie from wall to wall none can step aside: new pieces come out below
    /// them, or they would shut the shaft, and themselves in, for good.
    /// </summary>
    public Cell? GetOutlet()
    {
        var outlet = this;
        // Lanes that fall towards each other, or round in a ring, lead no further than back.
        for (int left = board.cells.Length; left > 0 && outlet is { HasMovingJelly: true, IsShut: true }; left--)
            outlet = outlet.GetDownCellRaw();
        return outlet is { candy: null } && outlet.CanMove() ? outlet : null;
    }

    bool IsShut
    {
        get
        {
            cellConfig.gravity.GetOffset(out int dx, out int dy);
            return IsShutTowards(dy, dx) && IsShutTowards(-dy, -dx);
        }
    }

    bool IsShutTowards(int dx, int dy) =>
        GetNeighbourCell(dx, dy) is not { CanFill: true } beside || beside.HasMovingJelly && beside.IsShutTowards(dx, dy);

    public bool TeleportEnabled() => cellConfig.TeleportEnabled();

    /// <summary>Every way that leads round in a ring has such a square.</summary>
    public bool LeadsBack => TeleportEnabled() || cellConfig.gravity is GravityDirection.Up or GravityDirection.Left;

    public Cell? GetTeleportTarget() =>
        cellConfig.teleport is { } exit && board.GetCell(exit.column, exit.row) is { cellConfig.isAvalable: true } target ? target : null;

    /// <summary>A piece waits to come out of a teleport here, and <paramref name="candidate"/> is another way in.</summary>
    public bool FallBusyByTeleport(Cell candidate)
    {
        if (teleportsToHere.Count == 0 || teleportsToHere.Contains(candidate)) return false;
        foreach (var entrance in teleportsToHere)
            if (entrance.candy?.CanFallDown() == true) return true;
        return false;
    }

    void FillNeighbours()
    {
        if (!TeleportEnabled()) Down = GetDownCellRaw();
        else
        {
            Down = GetTeleportTarget();
            Down?.AddTeleportToHere(this);
        }
    }

    void AddTeleportToHere(Cell entrance) => teleportsToHere.Add(entrance);
}
