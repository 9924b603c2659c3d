namespace Mirelglow;

/// <summary>The root of everything on the board.</summary>
public sealed class Board : Component
{
    sealed class Place
    {
        public Board? Instance;
    }

    public static Board? Instance => Host.Current.State<Place>().Instance.Alive();
    public BoardScaler? Scaler { get; private set; }

    protected override void OnCreated() => Host.Current.State<Place>().Instance = this;
    protected override void OnSceneStart() => Scaler = Get<BoardScaler>();
}
