/*
 * Shows featured games in turn in one large picture and the others in fixed small places.
 * ShowPopup runs Init, which sets up pins and buttons and then either shows the games already
 * known or puts up loaders and walks the server's list through FetchGameInfo. Once both lists are
 * full, ShowGames fills the pictures, and ManualUpdate turns the pages from then on. The lists are
 * shared through the host's state; the page, the timer and the link flag belong to the popup.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>The maker's other games: a large picture that turns through the featured ones, and four small ones.</summary>
public sealed class TarvikPopupMoreGames5 : IngamePopup
{
    const int AllPages = 5, FewPages = 3, NoPage = -1;

    /// <summary>Fetched once in a run, by their positions in the server's list.</summary>
    sealed class Games
    {
        /// <summary>
        /// Sorted by server position, so an index into Values is a place on the screen, while the
        /// key may be any higher number.
        /// </summary>
        public readonly SortedList<int, HouseAdInfo> GamesLanding = [], GamesSmall = [];
        public bool AlreadyDone;
    }

    public required SceneObject LoadingPrefab;
    public List<SceneObject> WhereLoadersNeedsToBeAt = [];
    public required TextureWidget LandingImage;
    public required Button LandingButton;
    public List<TextureWidget> SmallImage = [];
    public List<Button> SmallButton = [];
    /// <summary>A pair for each of five pages. Those that are off take the taps.</summary>
    public List<SceneObject> PinsOn = [], PinsOff = [];
    /// <summary>The large picture's, then those of the small ones.</summary>
    public List<TweenAlpha> Flashes = [];
    /// <summary>In seconds.</summary>
    public float LandingSwitchDelay = 4;
    /// <summary>Pages of the large picture: 1, 3 or 5.</summary>
    public int maxPinsLanding = AllPages;

    readonly List<SceneObject> spawnedLoaders = [];
    double localTimer;
    int currentPin = NoPage;
    bool isOpeningLink;

    static Games Known => Host.Current.State<Games>();

    // Fewer pages use the middle pins.
    int FirstPin => (AllPages - maxPinsLanding) / 2;

    public static bool PopupExists() => PopupManager.PopupExists<TarvikPopupMoreGames5>();

    public static void ShowPopup()
    {
        if (PrefabLibrary.GetPopupIfAny<TarvikPopupMoreGames5>() is not { } popup)
        {
            Log.Warning("MoreGamesPopup not found!");
            return;
        }
        popup.StartAnimation();
        popup.Init();
    }

    void Init()
    {
        (currentPin, isOpeningLink) = (NoPage, false);
        SetupPins();
        SetupButtons();
        if (Known.AlreadyDone)
        {
            ShowGames();
            return;
        }
        SpawnLoaders();
        // A walk that ended before both lists were full leaves AlreadyDone false, so the next
        // opening drops what it had gathered and starts afresh.
        Known.GamesLanding.Clear();
        Known.GamesSmall.Clear();
        HouseAdsManager.WalkMoreGames(this, FetchGameInfo);
    }

    void SetupPins()
    {
        // Any other number above 1 becomes 5, so 2 or 4 pages also turn into 5. This has to come
        // before FirstPin is used below.
        maxPinsLanding = maxPinsLanding switch { < 2 => 1, FewPages => FewPages, _ => AllPages };
        for (int i = 0; i < PinsOff.Count; i++)
        {
            // With 3 pages FirstPin is (5 - 3) / 2 = 1, so pins 1, 2 and 3 stand for pages 0, 1
            // and 2. Pin 0 gets page -1 and stays hidden.
            int page = i - FirstPin;
            PinsOn[i].Active = false;
            PinsOff[i].Active = maxPinsLanding > 1 && page >= 0 && page < maxPinsLanding;
            PinsOff[i].Get<Button>()?.OnClick.Set(() => ToPin(page));
        }
    }

    void SetupButtons()
    {
        // The current page is read at the moment of the tap, so the one handler serves whichever
        // game is then shown.
        LandingButton.OnClick.Set(() => OpenLink(Known.GamesLanding, currentPin));
        foreach (var (place, button) in SmallButton.Index()) button.OnClick.Set(() => OpenLink(Known.GamesSmall, place));
    }

    void SpawnLoaders()
    {
        CleanLoaders();
        foreach (var place in WhereLoadersNeedsToBeAt) spawnedLoaders.Add(AddChild(place, LoadingPrefab));
    }

    void CleanLoaders()
    {
        foreach (var loader in spawnedLoaders) Destroy(loader);
        spawnedLoaders.Clear();
    }

    /// <summary>Answers whether more are wanted. The pictures come all at once, with the first banner for which there is no room.</summary>
    bool FetchGameInfo(HouseAdInfo info, int index)
    {
        // Tested before the banner is stored, so it takes one banner more than there is room for
        // to finish; that one is not kept.
        if (Known.GamesSmall.Count >= SmallImage.Count && Known.GamesLanding.Count >= maxPinsLanding)
        {
            Known.AlreadyDone = true;
            ShowGames();
            return false;
        }
        var (games, room) = info.featured ? (Known.GamesLanding, maxPinsLanding) : (Known.GamesSmall, SmallImage.Count);
        // When one list is full, further banners of its kind are passed over while the walk goes
        // on for the other.
        if (games.Count < room) games[index] = info;
        return true;
    }

    void ShowGames()
    {
        CleanLoaders();
        // Init has set the page to NoPage, without which ToPin would return early for page 0 and
        // leave the large picture as it was.
        ToPin(0);
        foreach (var (place, game) in Known.GamesSmall.Values.Index()) LoadGame(game, SmallImage[place], Flashes[place + 1]);
    }

    /// <summary>The picture comes with a flash.</summary>
    public static void LoadGame(HouseAdInfo info, TextureWidget picture, TweenAlpha flash)
    {
        picture.Texture = info.bannerimg;
        flash.Reset();
        flash.PlayForward();
    }

    protected override void ManualUpdate()
    {
        // The time counted is scaled, and none is counted before the first page is shown.
        if (currentPin != NoPage && (localTimer += Clock.ScaledDelta) >= LandingSwitchDelay) NextPin();
    }

    public void NextPin() => ToPin((currentPin + 1) % maxPinsLanding);

    public void ToPin(int page)
    {
        // Starts the wait anew even if the page stays the same, so a tapped page gets its full
        // time.
        localTimer = 0;
        if (!Known.AlreadyDone || page == currentPin) return;
        currentPin = page;
        LoadGame(Known.GamesLanding.Values[page], LandingImage, Flashes[0]);
        for (int i = 0; i < PinsOn.Count; i++) PinsOn[i].Active = maxPinsLanding > 1 && i == FirstPin + page;
    }

    void OpenLink(SortedList<int, HouseAdInfo> games, int place)
    {
        // AlreadyDone means the lists have been filled, so a place is not looked up in a
        // half-filled list. The flag lets one tap through until Init clears it.
        if (!Known.AlreadyDone || isOpeningLink) return;
        isOpeningLink = true;
        StartRoutine(OpenLinkRoutine(games.Values[place]));
    }

    IEnumerator OpenLinkRoutine(HouseAdInfo game)
    {
        // The link opens only after the wait for the report is over, and the popup closes last.
        yield return HouseAdsManager.Report("clicked", game, $"&bid={Net.Escape(game.packageName)}&deviceid={HouseAdDownload.DeviceAlias}");
        Utils.OpenURL(game.blink);
        Close();
    }
}
