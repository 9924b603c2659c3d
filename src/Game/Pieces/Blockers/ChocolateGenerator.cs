namespace Mirelglow;

/// <summary>Chocolate that nothing destroys.</summary>
public sealed class ChocolateGenerator : Chocolate
{
    public override ItemKind GetKind() => ItemKind.ChocolateGenerator;
}
