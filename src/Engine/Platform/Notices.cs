namespace Glow;

/// <summary>
/// Messages of the desktop that come at their time, also while the window is hidden. They are lost when the program ends.
/// </summary>
public static class Notices
{
    static NoticeBoard Board => Host.Current.State<NoticeBoard>();

    /// <summary>A notice that still waits under the same id is replaced.</summary>
    public static void Schedule(DateTime utc, string title, string text, int id) => Board.Add(new Notice(utc, title, text, id));
    public static void Cancel(int id) => Board.Remove(id);
    public static void CancelAll() => Board.Clear();
}

readonly record struct Notice(DateTime Utc, string Title, string Text, int Id);

/// <summary>One run's notices that wait.</summary>
sealed class NoticeBoard
{
    readonly List<Notice> waiting = [];

    public NoticeBoard() => Host.Current.Steps.Add(FrameStep.Transfers, () => ShowDue(Clock.UtcNow));

    public void Add(Notice notice)
    {
        Remove(notice.Id);
        waiting.Add(notice);
    }

    public void Remove(int id) => waiting.RemoveAll(notice => notice.Id == id);
    public void Clear() => waiting.Clear();

    public void ShowDue(DateTime now)
    {
        for (int i = 0; i < waiting.Count; i++)
        {
            var notice = waiting[i];
            if (notice.Utc > now) continue;
            waiting.RemoveAt(i--);
            if (!Host.Current.Platform.ShowNotification(notice.Title, notice.Text)) Log.Info($"{notice.Title}: {notice.Text}");
        }
    }
}
