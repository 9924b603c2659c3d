namespace Mirelglow;

/// <summary>
/// Saves what happens in the village and the story, but not at every step: what comes too soon after the last save waits.
/// </summary>
public static class CitybuilderSaver
{
    const int minSaveInterval = 10;

    sealed class Last
    {
        /// <summary>Unix seconds.</summary>
        public int lastSaveTimestamp;
        public WaitingSave? Waiting;
        public int OpenSteps;
        /// <summary>Whether the save that was asked for within the open steps is forced; none while none was.</summary>
        public bool? HeldSave;
    }

    static Last State => Host.Current.State<Last>();

    /// <param name="forced">Also when the last save is younger than ten seconds.</param>
    public static void SaveProgress(bool forced)
    {
        if (State.OpenSteps > 0)
            State.HeldSave = forced || State.HeldSave == true;
        else if (TakeTurn(forced))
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

    /// <summary>
    /// Makes one save, at its end, of all that are asked for meanwhile: it then also holds stars and blueprints, which ask for none.
    /// </summary>
    public static Step AsOneStep()
    {
        State.OpenSteps++;
        return default;
    }

    public readonly struct Step : IDisposable
    {
        public void Dispose()
        {
            if (--State.OpenSteps > 0 || State.HeldSave is not { } forced) return;
            State.HeldSave = null;
            SaveProgress(forced);
        }
    }

    // A clock that was set back must not keep changes waiting until it has caught up.
    static bool IsDue => Utils.GetUnixTime() - State.lastSaveTimestamp is < 0 or >= minSaveInterval;

    static bool TakeTurn(bool forced)
    {
        if (!forced && !IsDue) return false;
        State.lastSaveTimestamp = Utils.GetUnixTime();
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
