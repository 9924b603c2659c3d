using System.Numerics;

namespace Mirelglow;

/// <summary>The main menu's controls.</summary>
public sealed class MainMenuUi : Component
{
    const float FadeSeconds = 1, FadeDelay = 2;
    const int FadeScreens = 3;

    /// <summary>Without one the menu can start the game by itself.</summary>
    public Button? playButton;
    public MoreGamesButton? moreGamesButton;
    public Button? levelEditorButton;

    /// <summary>A film in the scene is switched off: the menu shows none.</summary>
    public VideoControl? video;

    /// <summary>Shown while the next scene loads, where no cover does that.</summary>
    public SceneObject? playButtonLoading;
    public PictureWidget? playButtonLoadingProgress;
    public TextMesh? playButtonLoadingText;
    public ProgressBar? playButtonLoadingSlider;

    /// <summary>Goes on from a loader that ended in black. Its parent is faded and hidden.</summary>
    public Widget? blackFade;

    /// <summary>Off: a new player begins in the first level.</summary>
    public bool loadMapBeforeFirstLevel;
    public bool automaticPlayAfterTimeout;

    /// <summary>In seconds.</summary>
    public int automaticPlayTimeout = 6;

    [NotStored] public LoginButtons? loginbuttons;

    public static MainMenuUi? instance => Current<MainMenuUi>.Value;

    protected override void OnCreated()
    {
        video?.DisableVideo();
        video = null;
        loginbuttons = InChildren<LoginButtons>(inactiveToo: true);
        loginbuttons?.callback = SyncPlayButton;
        Current<MainMenuUi>.Value = this;
        AutoFocusButton.Set(playButton?.Owner);
    }

    protected override void OnSceneStart() => playButtonLoading?.Active = false;

    public void Show()
    {
        Owner.Active = true;
        if (The.scenesLogic.CanLoadEditor()) levelEditorButton?.Owner.Active = The.setup.editorEnabled;
        SyncPlayButton();
    }

    public void Hide() => Owner.Active = false;

    public void StartFade()
    {
        if (!LoaderLogic.WasBlackScreen || blackFade?.Owner.Parent is not { } cover) return;
        blackFade.Color = Color.Black;
        blackFade.Owner.LocalPosition = cover.LocalPosition = Vector3.Zero;
        blackFade.Width = (int)GuiBase.GetUIRootWidth() * FadeScreens;
        blackFade.Height = (int)GuiBase.GetUIRootHeight() * FadeScreens;
        var fade = TweenAlpha.Begin(cover, FadeSeconds, 0);
        (fade.from, fade.Delay) = (1, FadeDelay);
        fade.OnFinished.SetOnce(() => cover.Active = false);
        cover.Active = true;
        LoaderLogic.WasBlackScreen = false;
    }

    /// <summary>A partner may ask for its login before anybody plays.</summary>
    public void SyncPlayButton()
    {
        moreGamesButton.Alive()?.SyncInternal();
        bool canPlay = Auth.CanPlay();
        Log.Info(canPlay
            ? "Can start the game! Should make play button visible only here"
            : "Can NOT start the game! Should make play button invisible");
        if (playButton != null) playButton.Owner.Active = canPlay;
        else if (canPlay && automaticPlayAfterTimeout)
        {
            // However often it is asked, the game starts once.
            CancelCalls(StartGame);
            CallLater(StartGame, Math.Max(0, automaticPlayTimeout));
        }
    }

    public void PlayGame() => StartGame();

    public void StartGame()
    {
        CancelCalls(StartGame);
        loginbuttons.Alive()?.HideAllButtons();
        if (!PreloadScreen.PrefabExists()) playButtonLoading?.Active = true;
        The.scenesLogic.LoadMapOrGame(loadMapBeforeFirstLevel);
        moreGamesButton.Alive()?.Remove();
    }

    public void OpenLevelEditor() => LevelEditorPopup.ShowPopup();

    /// <summary>Shows on the play button how far the next scene has loaded; nothing without a main menu.</summary>
    public static void SetProgress(float progress)
    {
        if (instance is not { } menu) return;
        menu.playButtonLoadingProgress?.FillAmount = progress;
        menu.playButtonLoadingText?.Text = Utils.Percent(progress);
        menu.playButtonLoadingSlider?.Value = progress;
    }
}
