namespace Mirelglow;

/// <summary>A wrapped candy without a colour that goes off by a tap or a swap.</summary>
public class WrappedBomb : WrappedCandy
{
    public override ItemKind GetKind() => ItemKind.WrappedBomb;
}
