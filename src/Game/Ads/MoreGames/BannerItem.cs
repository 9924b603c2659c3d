using System.Collections;

namespace Mirelglow;

/// <summary>A game in the list, with the button that leads to it.</summary>
public sealed class BannerItem : Component
{
    const float LoaderFadeSeconds = 1;

    public required LabelWidget NameField, InstallButtonText;
    public LabelWidget? MessageText;
    public required Widget InstallButtonImage;
    /// <summary>Each lies over a plain picture, which stays when none comes.</summary>
    public required TextureWidget Icon;
    /// <inheritdoc cref="Icon"/>
    public TextureWidget? Face;
    /// <summary>Turns while the large picture is on its way.</summary>
    public SceneObject? Loader;

    AdBannerData game;

    public void Show(AdBannerData shown)
    {
        game = shown;
        NameField.Text = game.Name;
        MessageText?.Text = game.IsFeatured ? ServerTexts.Translate(game.InstallMessage) : Localization.Get("MoreGamesPlay");
        InstallButtonImage.Color = game.ButtonColor;
        InstallButtonText.Color = game.ButtonTextColor;
        OnLocalize();
        // On the screen's own object: this one is hidden whenever the player leaves.
        MoreGamesManager.Instance.StartRoutine(LoadPicture(game.IconURL, Icon, null));
        if (Face != null) MoreGamesManager.Instance.StartRoutine(LoadPicture(game.ImageURL, Face, Loader));
    }

    // The language may have changed while the screen was closed.
    protected override void OnEnabled() => OnLocalize();

    public void OnLocalize() =>
        InstallButtonText.Text = string.IsNullOrEmpty(game.InstallMessage)
            ? Localization.Get("MoreGamesInstall")
            : ServerTexts.Translate(game.InstallMessage);

    static IEnumerator LoadPicture(string address, TextureWidget place, SceneObject? loader)
    {
        var download = HouseAdDownload.OfPicture(address);
        yield return download;
        if (loader is { ActiveInTree: true })
            TweenAlpha.Begin(loader, LoaderFadeSeconds, 0).OnFinished.SetOnce(() => loader.Active = false);
        else loader?.Active = false;
        place.Texture = download.ReadPicture();
        place.Get<TweenIn>()?.Animate();
    }

    public void OnClicked() => Utils.OpenURL(Device.Facts.Kind switch
    {
        PlatformKind.Android => $"{LocalSettings.Get("androidStoreUrl")}/store/apps/details?id={Net.Escape(game.BundleID)}",
        PlatformKind.IOS => $"{LocalSettings.Get("appStoreUrl")}/app/id{Net.Escape(game.BundleID)}",
        _ => game.MarketLink,
    });
}
