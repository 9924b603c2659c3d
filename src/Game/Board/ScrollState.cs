namespace Mirelglow;

/// <summary>What moves the view of a level that is higher than the screen or has water.</summary>
public enum ScrollState
{
    /// <summary>Nothing ever does.</summary>
    None = 0,
    WaitPopup = 1,
    /// <summary>The view slides up from the bottom of the level.</summary>
    InitialOverview = 2,
    /// <summary>The view follows the water from its source to the board.</summary>
    WaterDemo = 3,
    /// <summary>The view follows what the goals want.</summary>
    Default = 4,
    /// <summary>The level is won: the view follows the water away.</summary>
    WaterOutro = 5,
}
