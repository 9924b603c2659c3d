namespace Mirelglow;

/// <summary>One to four layers under a piece; a death above takes one.</summary>
public class Jelly : AbstractJelly
{
    [NotStored] public int layers;

    public virtual void ManualStart(Cell cell1, int layers1)
    {
        layers = layers1;
        ManualStart(cell1);
    }

    public override void OnCandyKilled() => ClearContent();
    public override bool CanMove() => true;
    public override void OnNeighbourKilled(int comboId) { }
    public override int GetEstimatedScore() => 200;
    public override int GetNeighbourEstimatedScore() => 0;

    /// <summary>Whatever the number of layers.</summary>
    public override CellKind GetCellKind() => CellKind.Jelly1;

    public override void ClearContent()
    {
        Kill();
        if (layers < 2) The.gameEventManager.Fire(new GameEventCandyDestroyed(ColorKind.None, ItemKind.Jelly));
        else cell!.AddJelly(layers - 1);
        Logic.CheckJelly();
    }
}
