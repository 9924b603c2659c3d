using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Plays a quest's clip over the whole window. It closes at the clip's end, or when the player skips it.</summary>
public sealed class VideoPopup : IngamePopup, IStoryPopup
{
    public required VideoPlayer videoPlayer;
    public required AudioSource audioSource;

    /// <summary>Hidden while a clip is set; it would bring the sound back.</summary>
    public Button? audioButton;

    /// <summary>Lays the picture on its side, on devices that can be turned.</summary>
    public Button? rotateButton;

    /// <summary>Holds the picture.</summary>
    public required SceneObject texture;

    /// <summary>Closing leaves the picture standing.</summary>
    [NotStored] public bool pauseOnly;

    Hold silence;
    bool hasEnded;

    public const string IdPrefix = "clip";

    /// <summary>Under which <see cref="Told"/> knows the clip.</summary>
    public static string IdOf(EQuestType quest) => $"{IdPrefix} {EnumText.Name(quest)}";

    /// <summary>Unasked: goes on at once when the player has seen the clip.</summary>
    public static void ShowOnce(EQuestType quest, Action then, bool pauseOnly = false) =>
        Told.Once(IdOf(quest), end => ShowPopup(quest, end, gameMusicOff: true, pauseOnly), then);

    /// <param name="onClose">Runs once, also when there is no such clip: the story goes on from it.</param>
    /// <param name="gameMusicOff">The clip's own sound takes the music's place, if it has one; otherwise the clip is silent.</param>
    public static void ShowPopup(EQuestType quest, Action? onClose, bool gameMusicOff, bool pauseOnly)
    {
        if (PrefabLibrary.GetPreloadedPopup<VideoPopup>() is not { } popup)
        {
            onClose?.Invoke();
            return;
        }
        popup.SetVideo(quest, gameMusicOff, pauseOnly);
        popup.StartInstantAnimation();
        popup.onClose = onClose;
    }

    public void SetVideo(EQuestType quest, bool gameMusicOff, bool pauseOnly)
    {
        (this.pauseOnly, hasEnded) = (pauseOnly, false);
        rotateButton?.OnClick.Set(Rotate);
        rotateButton?.Owner.Active = Gyroscope.IsPresent;
        audioButton?.Owner.Active = false;
        videoPlayer.Clip = GamePrefabsCitybuilder.instance?.GetVideo(quest);
        SwitchVolume(gameMusicOff && videoPlayer.Clip?.Sound != null);
        if (videoPlayer.Clip == null) Log.Warning($"There is no clip for {EnumText.Name(quest)}.");
        videoPlayer.Ended -= Close;
        videoPlayer.Ended += Close;
    }

    /// <summary>The clip's sound follows the player's setting for music, whatever that for sounds is.</summary>
    public void SwitchVolume(bool on)
    {
        silence.Dispose();
        if (on) silence = Music.Silence.Hold(this);
        audioSource.Volume = on ? SoundUtils.GetMusicVolume() : 0;
        audioSource.IgnoreListenerVolume = true;
        audioButton?.OnClick.Set(() => audioSource.Volume = SoundUtils.GetMusicVolume());
    }

    public override void StartInstantAnimation()
    {
        base.StartInstantAnimation();
        CloseCross?.OnClick.Set(Close);
        CloseButton?.OnClick.Set(Close);
        SetOnEscapeAction(Close);
    }

    public IEnumerator StartPlay()
    {
        videoPlayer.Prepare();
        yield return Wait.Until(static () => !PreloadScreen.IsShown());
        if (!hasEnded) videoPlayer.Play();
    }

    /// <summary>Without motion.</summary>
    public override void Close()
    {
        if (hasEnded) return;
        hasEnded = true;
        videoPlayer.Pause();
        if (!pauseOnly) InstantHide(true);
        else
        {
            CloseButton?.Owner.Active = false;
            var goOn = onClose;
            onClose = null;
            goOn?.Invoke();
        }
    }

    void Rotate() => texture.LocalAngles = new Vector3(0, 0, texture.LocalRotation == Quaternion.Identity ? -90 : 0);

    public override bool AutofocusSetFromCode() => true;
    protected override void AfterStartAnimation() => StartRoutine(StartPlay());
    protected override void BeforeClose() => silence.Dispose();
    protected override void TweenPanelAlphaAnimationStart() { }
    protected override void TweenPanelAlphaAnimationEnd() { }
}
