namespace Mirelglow;

/// <summary>Whether a place can show an advertisement.</summary>
public enum AdsStatus
{
    /// <summary>There can be none.</summary>
    Hide = 1,
    /// <summary>One is ready, but the player must wait or has seen enough for now.</summary>
    ShowWithTimer = 2,
    ShowReady = 3,
    /// <summary>None is ready.</summary>
    ShowDisabled = 4,
}
