namespace Glow;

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
