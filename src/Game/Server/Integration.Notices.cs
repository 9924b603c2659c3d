namespace Mirelglow;

public sealed partial class Integration
{
    /// <summary>Asks the system to tell the player when all lives are back.</summary>
    public static void NotifyWhenLivesFull(bool onlyWhenEmpty) { }
}
