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
