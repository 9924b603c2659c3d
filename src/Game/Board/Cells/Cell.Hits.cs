namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>The piece here was destroyed.</summary>
    public void OnCandyKilled(bool prekill, bool killJelly) => throw new NotImplementedException();
    /// <summary>A piece beside this square was destroyed.</summary>
    public void OnNeighbourKilled(int comboId) => throw new NotImplementedException();
    /// <summary>A blast without a piece to hit takes the cage, else a layer of jelly. Answers whether there was anything.</summary>
    public bool ClearContent(int comboId) => throw new NotImplementedException();
    public void RemoveCage() => throw new NotImplementedException();
    public void ActivateKiller() => throw new NotImplementedException();
    public void ActivateJoker() => throw new NotImplementedException();
}
