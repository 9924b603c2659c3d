namespace Mirelglow;

/// <summary>Opens a campaign's map.</summary>
public static class WorldMapPopup
{
    /// <summary>This game's map is a scene of its own, so there is nothing to close.</summary>
    public static void ShowPopup(Campaign campaign, Action? onClose) => throw new NotImplementedException();
}
