namespace Mirelglow;

/// <summary>Turns the eight pieces around it by one place every few moves.</summary>
public sealed class TornadoCandy : Obstacle
{
    public TextLabel? text;
    [NotStored] public int skipMovesConfig, skipMovesLeft;

    public new void ManualStart(Cell cell) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.Tornado;
}
