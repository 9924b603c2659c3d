namespace Mirelglow;

/// <summary>The platform's own notices.</summary>
public static class Notifications
{
    public static void Initialize() { }
}
