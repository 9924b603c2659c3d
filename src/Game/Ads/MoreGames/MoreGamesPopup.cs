/*
 * Gathers banners one by one and opens the popup only when the walk has ended. ShowPopup starts it
 * through Init, FetchGameInfo asks for the next position from within each answer, and the last
 * answer rebuilds the row of buttons.
 */
namespace Mirelglow;

/// <summary>A row of the games that pay for being installed. It opens when their banners have come.</summary>
public sealed class MoreGamesPopup : IngamePopup
{
    const int MostGames = 3;

    /// <summary>Hidden; its copies stand beside it.</summary>
    public required MoreGamesPopupButton gameButtonPrefab;
    /// <summary>Says that there are none.</summary>
    public SceneObject? nothing;

    readonly List<HouseAdInfo> games = [];

    public static bool PopupExists() => PopupManager.PopupExists<MoreGamesPopup>();

    public static void ShowPopup()
    {
        if (PrefabLibrary.GetPopupIfAny<MoreGamesPopup>() is { } popup) popup.Init();
        else Log.Warning("MoreGamesPopup not found!");
    }

    void Init()
    {
        games.Clear();
        HouseAdsManager.LoadBannerAndProcess(0, FetchGameInfo);
    }

    void FetchGameInfo(HouseAdInfo? info, int index)
    {
        if (IsDestroyed) return;
        // The walk ends at a null banner or at the one that arrives when three are held, which is
        // not kept. Installed games count towards the three and are dropped afterwards, so three
        // fetched with one installed leave two buttons.
        if (info != null && games.Count < MostGames)
        {
            games.Add(info);
            HouseAdsManager.LoadBannerAndProcess(index + 1, FetchGameInfo);
            return;
        }
        games.RemoveAll(game => game.isInstalled);
        foreach (var old in Owner.AllInChildren<MoreGamesPopupButton>().Where(button => button != gameButtonPrefab).ToList())
            Destroy(old.Owner);
        foreach (var (place, game) in games.Index()) AddChild(gameButtonPrefab.Owner.Parent!, gameButtonPrefab).Init(game, place);
        nothing?.Active = games.Count == 0;
        StartAnimation();
    }
}
