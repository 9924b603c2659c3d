namespace Mirelglow;

/// <summary>Eats a candy beside it after every move that destroyed no chocolate.</summary>
public class Chocolate : Obstacle
{
    /// <summary>Live ones, generators too, in the order they came.</summary>
    public static List<Chocolate> Instances => Host.Current.State<List<Chocolate>>();

    public new void ManualStart(Cell cell) => throw new NotImplementedException();
    public static void EatNeighnour() => throw new NotImplementedException();
    public void SpawnColor(int color) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.Chocolate;
}
