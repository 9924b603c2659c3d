using System.Numerics;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Pieces that generators have made.</summary>
    [NotStored] public int generated;

    readonly List<Cell> emptyGenerators = [];

    /// <summary>One step of everything that can fall: out of teleports, new pieces, straight down, and only then aside.</summary>
    public void Fall()
    {
        if (!FallThroughTeleports()) FillGenerators();
        if (NewFalls.Any) return;
        // From the bottom up, so that a square is free before the piece above asks for it.
        for (int row = Rows - 1; row >= 0; row--)
            for (int column = 0; column < Columns; column++)
                if (cells[row, column].candy is { } candy && candy.CanFallDown() && candy.IsUnlockedAndReadyInProgress())
                    candy.CheckFallDown();
        for (int row = Rows - 1; row >= 0; row--)
            for (int column = 0; column < Columns; column++)
                if (cells[row, column].candy is { } candy && !candy.CanFallDown() && candy.CanFallDiagonal()
                    && candy.IsUnlockedAndReadyInProgress())
                    candy.CheckFallDiagonal();
    }

    /// <summary>Answers whether a piece still waits in front of a teleport: then no new ones come.</summary>
    bool FallThroughTeleports()
    {
        bool isBusy = false;
        for (int row = Rows - 1; row >= 0; row--)
            for (int column = 0; column < Columns; column++)
            {
                var cell = cells[row, column];
                if (!cell.TeleportEnabled() || cell.candy is not { } candy || !candy.CanFallDown()) continue;
                if (!NewFalls.Any && candy.IsUnlockedAndReadyInProgress()) candy.CheckFallDown();
                else isBusy = true;
            }
        return isBusy;
    }

    void FillGenerators()
    {
        emptyGenerators.Clear();
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                if (cells[row, column] is { IsGenerator: true } cell && cell.GetOutlet() is { } outlet
                    && (!NewFalls.Any || outlet.Down?.candy is { dropping: true }))
                    emptyGenerators.Add(outlet);
        if (emptyGenerators.Count == 0) return;
        bool tryGenerateBestCandy = NoMovesFound();
        foreach (var cell in emptyGenerators)
            if (cell.candy == null) AddNewCandy(cell, tryGenerateBestCandy, null);         // two sources may fill the same square
    }

    /// <summary>A generator makes a piece, which enters against the gravity of its square.</summary>
    public void AddNewCandy(Cell cell, bool tryGenerateBestCandy, Vector3? targetPosition)
    {
        cell.cellConfig.gravity.GetOffset(out int dx, out int dy);
        if (!gameEnded && FindDueGenerator() is { } due)
        {
            cell.FillCandy(-dx, -dy, due.ItemKind, due.ColorKind, silent: true, null);
            due.Count--;
            return;
        }
        if (The.level!.doNotGenerateNormalPieces) return;
        var colour = gameEnded ? cell.GetPossibleTargetCellForCandy().GetColorWithoutBestCombo()
            : tryGenerateBestCandy ? cell.GetPossibleTargetCellForCandy().GetColorForBestMatch()
            : ColorKind.None;
        if (colour == ColorKind.None) colour = GetRandomColor();
        cell.AddNormalCandy(colour, targetPosition ?? Cell.GetTargetPosition(cell.column - dx, cell.row - dy));
    }

    ItemGeneratorConfig? FindDueGenerator()
    {
        generated++;
        foreach (var generator in The.level!.ItemGenerator)
            if (generator is { Count: >= 1 } && generated % Math.Max(1, generator.Interval) == 0) return generator;
        return null;
    }

    /// <summary>A generator in view is empty, and won't stay so.</summary>
    bool WillGenerate()
    {
        if (The.level!.doNotGenerateNormalPieces
            && (gameEnded || !The.level.ItemGenerator.Exists(static generator => generator is { Count: >= 1 })))
            return false;
        foreach (var cell in visibleCells)
            if (cell.IsGenerator && cell.GetOutlet() != null) return true;
        return false;
    }

    static bool WillFall(CandyObject candy) => candy.CanPossiblyFallDown() || candy.CanFallDiagonal();

    /// <summary>Some gap in view is about to be filled.</summary>
    public bool CanAnythingFall()
    {
        foreach (var cell in visibleCells)
            if (cell.candy is { } candy && WillFall(candy)) return true;
        return WillGenerate();
    }

    public bool CanPossiblyFallDown()
    {
        foreach (var cell in cells)
            if (cell.candy is { } candy && candy.CanPossiblyFallDown()) return true;
        return false;
    }
}
