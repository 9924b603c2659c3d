namespace Mirelglow;

/// <summary>What two wrapped candies become: it reaches two squares far.</summary>
public sealed class WrappedBigBomb : WrappedBomb
{
    public override ItemKind GetKind() => ItemKind.WrappedBigBomb;
}
