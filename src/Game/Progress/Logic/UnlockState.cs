namespace Mirelglow;

/// <summary>How the map and the popups see a level or a campaign.</summary>
public enum UnlockState
{
    Completed = 0,
    Unlocked = 1,
    /// <summary>The player can open it now.</summary>
    LockedAllMet = 2,
    /// <summary>Only what the player has to bring is missing.</summary>
    LockedAutomaticMet = 3,
    LockedAutomaticNotMet = 4,
    /// <summary>No requirement leads to it.</summary>
    Locked = 5,
    /// <summary>A bonus level that can be played only once.</summary>
    CompletedAndLocked = 6,
}
