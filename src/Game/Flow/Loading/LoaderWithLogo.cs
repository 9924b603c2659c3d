/*
 * Loads the menu scene while a logo is shown, and lets the menu in only when both are done.
 * OnSceneStart starts two coroutines that meet through flags. LoadMenuRoutine sets levelsLoaded
 * once the scene is ready, then waits for animationFinished. The logo's path runs from the
 * download through SetTexture, StartLogoAnimation and ShowLogoRoutine to HideLogo, and waits for
 * levelsLoaded before it fades out. Without a picture that path sets animationFinished at once, so
 * the menu is not held up.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A loading screen that shows a partner's logo while the menu loads behind it.</summary>
public sealed class LoaderWithLogo : ScreenFitting
{
    const float ShownSeconds = 5, FadeTime = 1, CornerTime = 0.5f, CornerScale = 0.4441571f;
    const int MusicDelayMilliseconds = 1500;

    public SceneObject? loadingObject;
    public ProgressBar? loading;
    /// <summary>Shows the logo.</summary>
    public TextureWidget? backgroundMesh;
    /// <summary>Black behind the logo.</summary>
    public Widget? backgroundPixel;

    bool animationStarted, textureLoaded, levelsLoaded, animationFinished;

    protected override void OnCreated()
    {
        AllLevels.InitializeLevels();
        SetProgress(0);
        Prepare();
    }

    void Prepare()
    {
        backgroundPixel?.Color = Color.Black;
        if (backgroundMesh != null)
        {
            // Black at first, so that the later tween to white brings the picture out of the black
            // behind it.
            backgroundMesh.Color = Color.Black;
            backgroundMesh.Owner.Active = false;
        }
        ShowCorner();
    }

    protected override void OnSceneStart()
    {
        StartRoutine(DownloadLogoRoutine());
        StartRoutine(LoadMenuRoutine());
        Resize();
    }

    void ShowCorner()
    {
        if (cornerObject == null) return;
        Log.Info("Showing corner - animation is about to begin.. when texture is ready");
        cornerObject.LocalScale = Vector3.Zero;
        cornerObject.Active = true;
        TweenScale.Begin(cornerObject, CornerTime, new Vector3(CornerScale)).Method = EaseMethod.EaseOut;
    }

    /// <summary>A partner puts its logo beside the game's data.</summary>
    public static string GetTextureFilename()
    {
        string above = Device.Facts.Kind switch { PlatformKind.MacOS => "/../../", PlatformKind.Windows => "/../", _ => "" };
        string address = $"file://{Device.DataFolder}{above}/logo/logo.jpg";
        Log.Info("LogoScene texture: " + address);
        return address;
    }

    IEnumerator DownloadLogoRoutine()
    {
        string address = GetTextureFilename();
        Log.Info("Start Downloading texsture: " + address);
        var download = Net.Get(address);
        yield return download;
        Log.Info("Finish Downloading: " + address);
        var logo = download.Reply.ReadPicture();
        if (logo == null)
        {
            Log.Info("Downloading error:" + download.Reply.Failure);
            // The scene's own background stands in if it is a TextureWidget. Otherwise logo stays
            // null, and SetTexture ends the logo's part.
            logo = (background as TextureWidget)?.Texture;
            if (logo != null) Log.Info("setting fallback");
        }
        SetTexture(logo);
    }

    void SetTexture(Texture? texture)
    {
        Log.Info("Setting texture loaded!");
        textureLoaded = true;
        if (texture == null || backgroundMesh == null)
        {
            Log.Error("texture is null! animationFinished! = true");
            // No fade will run to set this flag, and LoadMenuRoutine would wait for it forever.
            animationFinished = true;
            return;
        }
        backgroundMesh.Texture = texture;
        StartLogoAnimation();
    }

    public void StartLogoAnimation()
    {
        // Past these checks backgroundMesh is not null: when the picture or the widget is missing,
        // SetTexture sets animationFinished as well as textureLoaded.
        if (!textureLoaded) Log.Error("Texture not loaded yet!");
        else if (animationStarted) Log.Error("Animation already started!!");
        else if (animationFinished) Log.Info("Animation already finished :/ no texture?!");
        else
        {
            animationStarted = true;
            Resize();
            Log.Info("Animate Logo color to white");
            backgroundMesh!.Owner.Active = true;
            var fade = TweenColor.Begin(backgroundMesh.Owner, FadeTime, Color.White);
            // The logo stays black for 1 second and brightens during the next. The music, 1.5
            // seconds from now, thus begins about halfway through the fade.
            fade.Delay = FadeTime;
            fade.OnFinished.SetOnce(() => StartRoutine(ShowLogoRoutine()));
            UIUtils.SetTimeout(() => Music.Play(MusicTrackKind.MainMenu), MusicDelayMilliseconds, "LogoMusic");
        }
    }

    IEnumerator ShowLogoRoutine()
    {
        Log.Info("Logo shown, start coroutines 5 sec, click and wait for levels");
        // The logo stays for at least 5 seconds, and longer if the menu scene is not ready by
        // then.
        yield return Wait.For(ShownSeconds);
        Log.Info("Seconds completed");
        while (!levelsLoaded) yield return null;
        HideLogo();
    }

    void HideLogo()
    {
        Log.Info("Animate Logo color to black");
        // Fades to transparent white, so the black backgroundPixel shows through.
        TweenColor.Begin(backgroundMesh!.Owner, FadeTime, Color.White.WithAlpha(0)).OnFinished.SetOnce(() =>
        {
            Log.Info("Animation finished!");
            animationFinished = true;
        });
        // Must be set before the menu comes up. That holds because the scene is activated only
        // after the fade begun above has finished.
        LoaderLogic.WasBlackScreen = true;
        if (cornerObject == null) return;
        Log.Info("Hiding corner - animation is about to finish!!");
        TweenScale.Begin(cornerObject, CornerTime, Vector3.Zero).Method = EaseMethod.EaseIn;
    }

    // Past the scene flow: nothing else can load yet, and nothing is paused.
    IEnumerator LoadMenuRoutine()
    {
        Log.Info("LoadingMainMenu");
        if (Stage.LoadSceneAsync(nameof(Scenes.Menu)) is not { } load) yield break;
        // Keeps the loaded menu from replacing this screen while the logo is still on it.
        load.AllowActivation = false;
        while (!load.IsReady)
        {
            SetProgress(load.Progress);
            yield return null;
        }
        Log.Info("Hiding Progress - levles loaded!");
        if (loadingObject != null) TweenScale.Begin(loadingObject, CornerTime, Vector3.Zero).Method = EaseMethod.EaseIn;
        // Set before the wait below, since HideLogo runs only after it and animationFinished only
        // after HideLogo: the other order would leave both routines waiting.
        levelsLoaded = true;
        while (!animationFinished) yield return null;
        Log.Info("Animation finished and scenes loaded!");
        load.AllowActivation = true;
        yield return load;
    }

    void SetProgress(float progress) => loading?.Value = progress;
}
