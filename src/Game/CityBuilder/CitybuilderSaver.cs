namespace Mirelglow;

/// <summary>Saves what happens in the village and the story, without writing at every step.</summary>
public static class CitybuilderSaver
{
    const int MinSaveInterval = 10;

    sealed class Last
    {
        /// <summary>Unix seconds.</summary>
        public int SaveTimestamp;
    }

    /// <param name="forced">Also when the last save is younger than ten seconds.</param>
    public static void SaveProgress(bool forced)
    {
        if (IsDue(forced)) Saves.SaveProgress();
    }

    /// <summary>Posts a change that still waits to be posted.</summary>
    public static void SaveProgressToServer(bool forced)
    {
        if (IsDue(forced)) Saves.SaveProgressToServerIfNeeded();
    }

    static bool IsDue(bool forced)
    {
        var last = Host.Current.State<Last>();
        int now = Utils.GetUnixTime();
        if (!forced && now < last.SaveTimestamp + MinSaveInterval) return false;
        last.SaveTimestamp = now;
        return true;
    }
}
