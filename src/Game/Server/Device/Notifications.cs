namespace Mirelglow;

/// <summary>
/// Notices that call the player back. The desktop shows them while the game runs, also hidden; they end with the program.
/// </summary>
public static class Notifications
{
    /// <summary>Full lives and the daily bonus share an id; the reminders to come back have those after it.</summary>
    public const int LivesId = 0, FirstComeBackId = 1, LastComeBackId = 5;
    /// <summary>Buildings add their slot's number to it.</summary>
    public const int FirstConstructionId = 1000;
    const int PushId = 100;

    public static void Initialize() => Log.Info("Init notifications");

    /// <param name="when">UTC.</param>
    /// <param name="notificationId">A notice that still waits under it is replaced.</param>
    public static void ScheduleLocalNotification(DateTime when, string body, string title, int notificationId) =>
        SendNotification(TimeMillis(when), title, body, notificationId);

    public static long TimeMillis(DateTime moment) => (moment - Utils.UnixStartTime).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Nothing while the player has switched notices off.</summary>
    public static void SendNotification(long when, string subject, string message, int notificationId)
    {
        if (!GlobalLogic.NotificationsEnabled()) return;
        Log.Info($"Scheduling notification on: {when}, subject: {subject}, message: {message}, notification id: {notificationId}");
        Notices.Schedule(Utils.FromUnixTimeMillis(when), subject, message, notificationId);
    }

    public static void ShowNow(string title, string body) => ScheduleLocalNotification(Clock.UtcNow, body, title, PushId);

    public static void CancelSpecificNotification(int notificationId)
    {
        Log.Info("Canceling notification with request code: " + notificationId);
        Notices.Cancel(notificationId);
    }

    /// <summary>Those of lives, bonus and coming back. A building is still to be finished, so its notice stays.</summary>
    public static void RemoveReminders()
    {
        for (int id = LivesId; id <= LastComeBackId; id++) Notices.Cancel(id);
    }

    public static void RemoveAllLocalNotifications() => Notices.CancelAll();
}
