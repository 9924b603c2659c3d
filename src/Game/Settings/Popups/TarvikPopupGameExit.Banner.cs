namespace Mirelglow;

// One of the maker's other games, for the player who is about to leave this one.
public sealed partial class TarvikPopupGameExit
{
    sealed class Found
    {
        public HouseAdInfo? Game;
        public bool AlreadyDone;
    }

    /// <summary>Holds the banner and the button, and is shown only when a server offers games.</summary>
    public required SceneObject OtherGames;
    public required TextureWidget BannerImage;
    public required TweenAlpha Flashe;
    public required SceneObject LoadingPrefab;
    public required Button MoreGamesButton;

    SceneObject? spawnedLoader;

    static Found Known => Host.Current.State<Found>();

    void InitBanner()
    {
        OtherGames.Active = HouseAdsManager.HasServer;
        if (!OtherGames.Active) return;
        MoreGamesButton.OnClick.Set(MoreGamesClicked);
        if (Known.AlreadyDone)
        {
            UpdateBanner();
            return;
        }
        spawnedLoader = spawnedLoader.Alive() ?? AddChild(BannerImage.Owner, LoadingPrefab);
        Known.Game = null;
        HouseAdsManager.WalkMoreGames(this, FetchGameInfo, atEnd: UpdateBanner);
    }

    /// <summary>Answers whether more are wanted. The first small banner is shown once another has followed it.</summary>
    bool FetchGameInfo(HouseAdInfo info, int position)
    {
        if (Known.Game != null)
        {
            Known.AlreadyDone = true;
            UpdateBanner();
            return false;
        }
        if (!info.featured) Known.Game = info;
        return true;
    }

    void UpdateBanner()
    {
        if (spawnedLoader.Alive() != null) Destroy(spawnedLoader);
        if (Known.Game is { } game) TarvikPopupMoreGames5.LoadGame(game, BannerImage, Flashe);
    }

    void MoreGamesClicked()
    {
        Cancel();
        TarvikPopupMoreGames5.ShowPopup();
    }
}
