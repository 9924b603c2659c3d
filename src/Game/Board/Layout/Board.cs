namespace Mirelglow;

/// <summary>The root of everything on the board.</summary>
public sealed class Board : Component
{
    public static Board? Instance => Current<Board>.Value;
    public BoardScaler? Scaler { get; private set; }

    protected override void OnCreated() => Current<Board>.Value = this;
    protected override void OnSceneStart() => Scaler = Get<BoardScaler>();
}
