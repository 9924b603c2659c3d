using System.Numerics;

namespace Mirelglow;

/// <summary>
/// One square of the board and all that can be in it: a piece, the jelly under it, a cage over it, walls on its edges.
/// It knows where its pieces fall, and every new piece is made by the square that will hold it.
/// </summary>
public sealed partial class Cell
{
    /// <summary>Of a square, in board units.</summary>
    public const float height = 1;

    public readonly CellConfig cellConfig;
    public readonly int column, row;
    /// <summary>The centre of the square below the pieces' holder.</summary>
    public readonly Vector3 localPosition;
    public CandyObject? candy;
    /// <summary>Lies under the piece.</summary>
    public CellContent? content;
    public SceneObject? cageObject;
    public bool cage;
    public MovingJelly? movingJelly;
    /// <summary>Harvest is collected here.</summary>
    public bool collector;
    /// <summary>Where the square's pieces fall: the next square along its gravity, or the exit of its teleport.</summary>
    public Cell? Down;
    /// <summary>New pieces come out here whenever the square is empty.</summary>
    public bool IsGenerator;
    /// <summary>Entrances whose exit is here.</summary>
    public readonly List<Cell> teleportsToHere = [];
    public SceneObject? tutorialFade;
    /// <summary>On the right edge; on the lower edge.</summary>
    public bool wall, wallHorizontal;
    /// <summary>What a tutorial allows.</summary>
    public bool canMove = true, isVisible = true;
    /// <summary>
    /// Pieces that have fallen out of a square that <see cref="LeadsBack"/>. They don't a second time, so every ring comes to rest.
    /// </summary>
    public readonly HashSet<CandyObject> teleportPassedPieces = [];
    public readonly int checkpoint;
    /// <summary>Slides out of this square; they alternate between its two sides.</summary>
    public int fallCounter;

    readonly GameLogic board;

    /// <summary>Also a hole in the field takes touches.</summary>
    public Cell(GameLogic board, int column, int row)
    {
        this.board = board;
        this.column = column;
        this.row = row;
        cellConfig = The.level!.GetCell(column, row)!;
        checkpoint = cellConfig.checkpoint;
        localPosition = GetTargetPosition(column, row);

        var touch = new SceneObject(ToString(), board.PiecesHolder) { LocalPosition = localPosition };
        touch.Add<CandyObjectTouch>().ManualStart(this);
        touch.Add<BoxCollider>().Size = Vector2.One;

        if (!cellConfig.isAvalable) return;
        if (GamePrefabs.instance?.playingObjectBackPrefab is { Length: > 0 } tiles
            && board.AddChild(tiles[Rng.Effects.Range(0, tiles.Length)], localPosition + Vector3.UnitZ) is { } tile)
            tile.Add<PlaygroundBack>();
        FillContent();
    }

    /// <summary>Links the square, when all others exist.</summary>
    public void PostInitialize()
    {
        FillNeighbours();
        if (TeleportEnabled()) AddTeleports();
    }

    /// <summary>The centre of a square, also outside the board. Lower rows lie nearer; high levels and water begin at the top.</summary>
    public static Vector3 GetTargetPosition(float column, float row)
    {
        var level = The.level!;
        // The view of a water level stands on a whole row: with an even number of them that is half a row above the middle.
        if (!GameLogic.IsScrollMechanics) row -= (GameLogic.IsWaterMechanics ? (level.numberOfRows - 1) % 2 : level.numberOfRows - 1) / 2f;
        return new(column - (level.numberOfColumns - 1) / 2f, -row, row / -100);
    }

    public override string ToString() => $"{column}x{row}";
}
