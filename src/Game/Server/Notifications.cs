namespace Mirelglow;

/// <summary>The platform's own notices.</summary>
public static class Notifications
{
    public static void Initialize() { }

    /// <summary>The player is back, so nothing needs to call him.</summary>
    public static void RemoveAllLocalNotifications() { }
}
