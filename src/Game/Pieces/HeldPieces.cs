namespace Mirelglow;

/// <summary>Pieces that are held together until this is disposed. Each of them may end before.</summary>
public sealed class HeldPieces(Holds what, List<CandyObject> pieces) : IDisposable
{
    readonly List<Hold> holds = pieces.ConvertAll(what.Hold);

    public void Add(CandyObject piece) => holds.Add(what.Hold(piece));

    public void Dispose()
    {
        foreach (var hold in holds) hold.Dispose();
    }
}
