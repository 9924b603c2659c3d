using System.Collections;

namespace Mirelglow;

/// <summary>
/// The screen with the maker's other games, upright or wide. It lies over every scene, and fetches its list once in a run.
/// </summary>
[HookOrder(-100)]
public sealed class MoreGamesManager : Component
{
    const float PreloaderSeconds = 1;

    public bool UseHWBackButtonToClose = true, UseHWBackButtonToShow;
    /// <summary>A list that is there already waits a second too.</summary>
    public bool AlwaysShowPreloader;
    public bool SendMoreGamesVersion = true;

    /// <summary>All that is seen.</summary>
    public required SceneObject Container;
    public required MoreGamesContent Landscape, Portrait;
    public required SceneObject PreLoader, NoItems, NoInternet;
    /// <summary>Shows what the first game has to say.</summary>
    public required LabelWidget UpdateMessage;

    List<AdBannerData>? banners;
    bool docIsDownloading;
    Hold pause;

    public event Action? OnShow, OnClose, onDocLoadError;

    /// <summary>Made at its first use: most runs have no games to show.</summary>
    public static MoreGamesManager Instance => Current<MoreGamesManager>.Value ?? Spawn(Assets.Load<MoreGamesManager>("ads/games/Screen")!);

    /// <summary>The server has other games: the list is fetched anew.</summary>
    public static void ForgetList() => Current<MoreGamesManager>.Value?.banners = null;

    public bool IsOpen => Container.Active;
    public int BannerCount => banners?.Count ?? 0;

    protected override void OnCreated()
    {
        Current<MoreGamesManager>.Value = this;
        KeepAcrossScenes(Owner);
        Ui.ScreenResized += FollowWindow;
    }

    protected override void OnDestroyed() => Ui.ScreenResized -= FollowWindow;

    protected override void OnFrame()
    {
        if (IsOpen) Keys.Use(Key.Return);
        if (!Keys.Back || !(IsOpen ? UseHWBackButtonToClose : UseHWBackButtonToShow)) return;
        Keys.UseBack();
        if (IsOpen) Close();
        else Show();
    }

    public void Show()
    {
        if (!IsOpen) OnShow?.Invoke();
        if (!pause.IsOn) pause = GlobalLogic.Pause(this);
        Container.Active = true;
        ShowPage(PreLoader);
        if (banners == null)
        {
            if (!docIsDownloading) StartRoutine(DownloadData());
        }
        else if (!Net.IsReachable(HouseAdDownload.Locate(The.config.moreGamesUrl))) ShowPage(NoInternet);
        else if (AlwaysShowPreloader) StartRoutine(ShowBannersLater());
        else ShowBanners();
    }

    public void Close()
    {
        OnClose?.Invoke();
        Container.Active = false;
        pause.Dispose();
    }

    public string GenerateUrl() =>
        $"{The.config.moreGamesUrl}?bid={HouseAdsManager.bundleId}{(SendMoreGamesVersion ? "&moregamesversion=1" : "")}{HouseAdDownload.Audience}";

    // An answer that comes after the player has left does not open the screen again.
    IEnumerator DownloadData()
    {
        docIsDownloading = true;
        var list = HouseAdDownload.OfText(GenerateUrl());
        yield return list;
        docIsDownloading = false;
        if (list.Failure is { } failure) Log.Info("The list of other games did not come: " + failure);
        else banners = AdBannerData.DocToObjects(list);
        if (banners != null) ShowBanners();
        else
        {
            onDocLoadError?.Invoke();
            ShowPage(NoInternet);
        }
    }

    IEnumerator ShowBannersLater()
    {
        yield return Wait.ForReal(PreloaderSeconds);
        ShowBanners();
    }

    void ShowBanners()
    {
        if (!IsOpen) return;
        if (banners is not [var first, ..])
        {
            ShowPage(NoItems);
            return;
        }
        var layout = ScreenSizeListener.IsWide() ? Landscape : Portrait;
        ShowPage(layout.Owner);
        layout.DisplayBanners(banners);
        UpdateMessage.Text = ServerTexts.Translate(first.UpdateMessage);
    }

    void FollowWindow()
    {
        if (Landscape.Owner.Active || Portrait.Owner.Active) ShowBanners();
    }

    void ShowPage(SceneObject shown)
    {
        foreach (var page in (ReadOnlySpan<SceneObject>)[PreLoader, NoItems, NoInternet, Landscape.Owner, Portrait.Owner])
            page.Active = page == shown;
        UpdateMessage.Text = "";
    }

    /// <summary>All games of the maker: in the store's own program, else on its web page.</summary>
    public static void GoToPublisherPage()
    {
        if (LocalSettings.Get("publisherStoreUrl") is { Length: > 0 } inStore && Device.Open(inStore)) return;
        if (LocalSettings.Get("publisherWebUrl") is { Length: > 0 } page) Utils.OpenURL(page);
        else Log.Info("There is no page of more games: the settings name no \"publisherWebUrl\".");
    }
}
