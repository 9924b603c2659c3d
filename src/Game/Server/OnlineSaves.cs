namespace Mirelglow;

/// <summary>Keeps a copy of the progress on the game server.</summary>
public sealed class OnlineSaves : Component
{
    sealed class Place
    {
        public OnlineSaves? Instance;
    }

    /// <summary>None before the game has gone online.</summary>
    public static OnlineSaves? instance { get => Host.Current.State<Place>().Instance.Alive(); set => Host.Current.State<Place>().Instance = value; }

    /// <summary>Reads the server's save again.</summary>
    public static void Reinit() { }

    /// <summary>Remembers which save this device holds.</summary>
    public static void SaveCurrentState(string hash) { }

    public void SaveProgress(string saveText, string description, string currentHash, bool overwrite, int format) { }
}
