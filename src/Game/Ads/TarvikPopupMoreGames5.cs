namespace Mirelglow;

/// <summary>Other games of the maker; there are none to show.</summary>
public static class TarvikPopupMoreGames5
{
    public static void ShowPopup() => Log.Info("More games were asked for.");
}
