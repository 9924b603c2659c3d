namespace Mirelglow;

/// <summary>Saves what happens in the village and the story, but not at every step: what comes too soon after the last save waits.</summary>
public static class CitybuilderSaver
{
    const int MinSaveInterval = 10;

    sealed class Last
    {
        /// <summary>Unix seconds.</summary>
        public int SaveTimestamp;
        public WaitingSave? Waiting;
    }

    static Last State => Host.Current.State<Last>();

    /// <param name="forced">Also when the last save is younger than ten seconds.</param>
    public static void SaveProgress(bool forced)
    {
        if (TakeTurn(forced))
        {
            if (State.Waiting.Alive() is { } waiting) Destroy(waiting.Owner);
            State.Waiting = null;
            Saves.SaveProgress();
        }
        else if (State.Waiting.Alive() == null)
            State.Waiting = new SceneObject("WaitingSave").Add<WaitingSave>();
    }

    /// <summary>Posts a change that still waits to be posted.</summary>
    public static void SaveProgressToServer(bool forced)
    {
        if (TakeTurn(forced)) Saves.SaveProgressToServerIfNeeded();
    }

    static bool IsDue => Utils.GetUnixTime() >= State.SaveTimestamp + MinSaveInterval;

    static bool TakeTurn(bool forced)
    {
        if (!forced && !IsDue) return false;
        State.SaveTimestamp = Utils.GetUnixTime();
        return true;
    }

    /// <summary>Catches up when its time has come, or when the player leaves.</summary>
    sealed class WaitingSave : Component
    {
        protected override void OnCreated() => KeepAcrossScenes(Owner);

        protected override void OnFrame()
        {
            if (IsDue) SaveProgress(forced: false);
        }

        protected override void OnAppPaused(bool paused)
        {
            if (paused) SaveProgress(forced: true);
        }

        protected override void OnAppQuit() => SaveProgress(forced: true);
    }
}
