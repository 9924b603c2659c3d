namespace Mirelglow;

/// <summary>Popups that must not interrupt others: each opens when no popup is shown. What waits outlives its scene.</summary>
public static class IngamePopupQueue
{
    sealed class Line
    {
        public readonly List<Action> Waiting = [];
        public bool IsRunning;
    }

    public static List<Action> PopupQueue => Host.Current.State<Line>().Waiting;

    public static void AddPopupQueue(Action? createPopupAction)
    {
        if (createPopupAction == null) return;
        PopupQueue.Add(createPopupAction);
        RunPopupQueue();
    }

    /// <summary>Opens the next ones until a popup is shown.</summary>
    public static void RunPopupQueue()
    {
        var line = Host.Current.State<Line>();
        // An action that hides a popup leads here again while it still stands first.
        if (line.IsRunning) return;
        line.IsRunning = true;
        while (line.Waiting.Count > 0 && !IngamePopupGeneral.PopupsShown())
        {
            // It leaves the queue only afterwards, and also when it fails: it must neither start twice nor block the others.
            try { line.Waiting[0](); }
            catch (Exception failure) { Log.Exception(failure); }
            line.Waiting.RemoveAt(0);
        }
        line.IsRunning = false;
    }
}
