namespace Mirelglow;

/// <summary>Chocolate that nothing destroys.</summary>
public sealed class ChocolateGenerator : Chocolate
{
    public override ItemKind GetKind() => ItemKind.ChocolateGenerator;
    public override void AddScores() { }
    public override void Kill(bool killNeighbours, int? comboId, bool killJelly) { }
    public override void KillEffect() { }
}
