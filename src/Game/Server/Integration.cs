namespace Mirelglow;

/// <summary>Brings the game online.</summary>
public sealed partial class Integration : Component
{
    sealed class Shared
    {
        public SpecialEvent? FastRefill;
    }

    /// <summary>An event under which lives come back faster.</summary>
    public static SpecialEvent? FastRefillEvent { get => Host.Current.State<Shared>().FastRefill; set => Host.Current.State<Shared>().FastRefill = value; }
    public static bool FastRefillActive => FastRefillEvent is { Active: true };

    /// <summary>Asks the system to tell the player when all lives are back.</summary>
    public static void NotifyWhenLivesFull(bool onlyWhenEmpty) { }

    public static bool EnabledLeaderboards => false;
    public static void ShowLeaderboard(Campaign campaign, int levelIndex) { }
}
