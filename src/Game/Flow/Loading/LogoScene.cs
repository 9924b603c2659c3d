/*
 * Shows a downloaded logo, at most once for each host state. OnSceneStart claims the showing and
 * starts ShowRoutine, which fetches the picture and fades it from black to white and back. End
 * then clears the screen and starts whatever should follow; it is also reached directly when there
 * is nothing to show.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>A partner's logo before the game. It hides itself; content that wants it switches it on again.</summary>
public sealed class LogoScene : Script
{
    const float FadeTime = 1, ShownSeconds = 5, LoaderTime = 2;
    const int SoundDelay = 2000;

    sealed class Shared
    {
        public bool Shown;
    }

    static bool shown { get => Host.Current.State<Shared>().Shown; set => Host.Current.State<Shared>().Shown = value; }

    public TextureWidget? Logo;
    public Tween? afterTweenerStart1;
    public AudioSource? afterSound;
    /// <summary>Shrinks away at the end.</summary>
    public SceneObject? loader;
    public Texture? fallbackTexture;

    protected override void OnCreated()
    {
        Owner.Active = false;
        // The logo's tint starts black, so the first tween to white reads as a fade-in.
        Logo?.Color = Color.Black;
    }

    protected override void OnSceneStart()
    {
        if (shown) return;
        // Set before the download, so a second LogoScene starting meanwhile returns above.
        shown = true;
        LogoSceneManualStart();
        StartRoutine(ShowRoutine());
    }

    public static void LogoSceneManualStart() => GuiBase.ResizeScreen();

    IEnumerator ShowRoutine()
    {
        string address = LoaderWithLogo.GetTextureFilename();
        Log.Info("StartDownload: " + address);
        var download = Net.Get(address);
        yield return download;
        Log.Info($"FiishDownload: {address} {download.Reply.Failure}");
        var picture = download.Reply.ReadPicture() ?? fallbackTexture;
        if (picture == null || Logo == null)
        {
            End();
            yield break;
        }
        Logo.Texture = picture;
        TweenColor.Begin(Logo.Owner, FadeTime, Color.White).OnFinished.SetOnce(() =>
        {
            var fade = TweenColor.Begin(Logo.Owner, FadeTime, Color.Black);
            // The picture stays fully lit for 5 seconds, then takes 1 to darken; only then does
            // End run.
            fade.Delay = ShownSeconds;
            fade.OnFinished.SetOnce(End);
        });
    }

    void End()
    {
        if (loader != null) TweenScale.Begin(loader, LoaderTime, default).Method = EaseMethod.EaseIn;
        if (Logo != null)
        {
            var fade = TweenAlpha.Begin(Logo.Owner, FadeTime, 0);
            // One second of waiting plus one of fading ends together with the loader's 2 second
            // shrink.
            fade.Delay = FadeTime;
            fade.OnFinished.SetOnce(() => Owner.Active = false);
        }
        if (afterTweenerStart1 != null)
        {
            afterTweenerStart1.Reset();
            afterTweenerStart1.PlayForward();
        }
        if (afterSound != null) UIUtils.SetTimeout(() => afterSound.Alive()?.Play(), SoundDelay, "LogoSound");
    }
}
