namespace Mirelglow;

/// <summary>Crawls from square to square after each move and holds the piece above it.</summary>
public sealed class MovingJelly : CellContent
{
    public TextLabel? text;
    /// <summary>Moves left; 0 or less means no end.</summary>
    [NotStored] public int leftLives;
    [NotStored] public Animator? anim;
    [NotStored] public bool killed;

    /// <summary>One step of all of them.</summary>
    public static void CheckMovingJelly() => throw new NotImplementedException();
    public override void OnCandyKilled() => ClearContent();
    public override bool CanMove() => false;
    public override void OnNeighbourKilled(int comboId) { }
    public override void ClearContent() => Kill();
    public override int GetEstimatedScore() => 500;
    public override int GetNeighbourEstimatedScore() => 0;
    public override CellKind GetCellKind() => CellKind.MovingJelly;
}
