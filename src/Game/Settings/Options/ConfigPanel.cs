using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The options of a screen: a row of buttons that are always there, and a second level that fans out from the options button.
/// The back key opens that, and leaves the screen at the next press.
/// </summary>
public sealed class ConfigPanel : Component
{
    const float ShowSeconds = 0.6f, HideSeconds = 0.2f;
    static readonly Vector3 foldedScale = new(0.5f, 0.5f, 1);

    public ConfigButton? configButton;
    public ExitButton? exitButton;
    /// <summary>In their order. Those that are not there at the moment leave no gap.</summary>
    public List<SceneObject> firstButtonList = [], secondButtonList = [];

    public Button? optionsButton;
    /// <summary>Carries the second level.</summary>
    public SceneObject? optionsPanel;
    public WindowBackgroundCloserGeneral? backgroundFade;

    /// <summary>The second level is a row instead of an arc.</summary>
    public bool alignHorizontal;
    public bool alignFromCenter = true;
    /// <summary>The step of a row, or the radii of an arc.</summary>
    public Vector2 firstButtonSize = new(110, 0), secondButtonSize = new(205, 205);
    /// <summary>The arc's sweep and its start, in degrees clockwise from straight up.</summary>
    public Vector2 secondRadial = new(90, 0);

    [NotStored] public bool optionPanelShown;
    Component? postEffect;

    public static ConfigPanel? instance => Current<ConfigPanel>.Value;

    /// <summary>Its unfolded options lie over the screen.</summary>
    public static bool CoversGame() => instance is { optionPanelShown: true };

    /// <summary>Lines its buttons up again: some depend on the login.</summary>
    public static void Sync() => instance?.RealignButtons();

    protected override void OnCreated()
    {
        Current<ConfigPanel>.Value = this;
        CustomLocalization.Check();
        optionsButton?.OnClick.Set(ToggleSecondLevel);
        backgroundFade?.Owner.GetOrAdd<ClickAction>().Action = () => HideSecondLevel(instant: false);
        Fold();
    }

    protected override void OnSceneStart() => RealignButtons();
    protected override void OnDestroyed() => Current<ConfigPanel>.Leave(this);

    // Late, when popups and lessons have had their turn at the key.
    protected override void OnLateFrame()
    {
        if (IngamePopupGeneral.GetVisiblePopupCount() > 0 || PreloadScreen.IsShown())
        {
            if (optionPanelShown) HideSecondLevel(instant: false);
            return;
        }
        if (!Utils.BackButtonWasPressed() || TutorialScreen.isShowingTutorial || !GuiBase.IsUIInputAllowedForElement(nameof(ConfigPanel)))
            return;
        Keys.UseBack();
        if (exitButton == null || optionPanelShown || IsOneLevel()) ExitButton.QuitGame();
        else ShowSecondLevel();
    }

    public bool IsOneLevel()
    {
        if (!secondButtonList.Exists(IsThere)) return true;
        if (optionsButton == null) Log.Error("No options button found!", this);
        else if (optionsPanel == null) Log.Error("No optionsPanel found!", this);
        return optionsButton == null || optionsPanel == null;
    }

    public void ToggleSecondLevel()
    {
        if (optionPanelShown) HideSecondLevel(instant: false);
        else if (!IsOneLevel() && GuiBase.IsUIInputAllowedForElement(nameof(ConfigPanel))) ShowSecondLevel();
    }

    public void ShowSecondLevel()
    {
        if (IsOneLevel())
        {
            Log.Info("Not showing panel - is alwaysShow already");
            return;
        }
        optionsPanel!.Active = optionPanelShown = true;
        RealignButtons();
        backgroundFade?.StartAnimation(ShowSeconds, forced: true);
        optionsPanel.LocalScale = foldedScale;
        TweenScale.Begin(optionsPanel, ShowSeconds, Vector3.One).Method = EaseMethod.BounceIn;
        TweenAlpha.Begin(optionsPanel, ShowSeconds, 1).Method = EaseMethod.EaseOut;
        postEffect = GuiSettings.AddPostEffect(postEffect);
    }

    public void HideSecondLevel(bool instant)
    {
        if (!optionPanelShown) return;
        optionPanelShown = false;
        GuiSettings.RemovePostEffect(postEffect);
        if (instant)
        {
            Fold();
            return;
        }
        backgroundFade?.SlowHide(HideSeconds);
        TweenScale.Begin(optionsPanel!, HideSeconds, foldedScale).Method = EaseMethod.EaseIn;
        var fade = TweenAlpha.Begin(optionsPanel!, HideSeconds, 0);
        fade.Method = EaseMethod.EaseOut;
        fade.OnFinished.SetOnce(Fold);
    }

    void Fold()
    {
        backgroundFade?.Owner.Active = false;
        if (optionsPanel == null) return;
        optionsPanel.Get<Region>()?.Alpha = 0;
        optionsPanel.Active = false;
    }

    public void RealignButtons()
    {
        SyncButtons();
        AlignButtons(firstButtonList, firstButtonSize, default, alignHorizontal: true, alignFromCenter);
        AlignButtons(secondButtonList, secondButtonSize, secondRadial, alignHorizontal, alignFromCenter);
    }

    public void SyncButtons()
    {
        foreach (var button in Owner.AllInChildren<SimpleButton>(inactiveToo: true)) button.SyncInternal();
        foreach (var volume in Owner.AllInChildren<AbstractVolumeSlider>(inactiveToo: true)) volume.Sync();
    }

    static bool IsThere(SceneObject button) => button.Alive() is { Active: true };

    public static void AlignButtons(List<SceneObject> buttons, Vector2 size, Vector2 radial, bool alignHorizontal, bool alignFromCenter)
    {
        if (alignHorizontal) AlignHorizontal(buttons.FindAll(IsThere), size, alignFromCenter);
        else AlignRadial(buttons.FindAll(IsThere), size, radial);
    }

    public static void AlignHorizontal(List<SceneObject> buttons, Vector2 size, bool fromCenter)
    {
        float shift = fromCenter ? size.X * (buttons.Count - 1) / 2 : 0;
        for (int i = 0; i < buttons.Count; i++) buttons[i].LocalPosition = new Vector3(size.X * i - shift, size.Y * i, 0);
    }

    /// <summary>A single button stands at the arc's start.</summary>
    public static void AlignRadial(List<SceneObject> buttons, Vector2 size, Vector2 radial)
    {
        for (int i = 0; i < buttons.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(radial.Y + radial.X * i / Math.Max(1, buttons.Count - 1)));
            buttons[i].LocalPosition = new Vector3(size.X * sin, size.Y * cos, 0);
        }
    }

    public string? GetIntegrityCheckError() =>
        optionsButton != null && optionsButton.Owner == configButton?.Owner
            ? "The config button and the options button must not be the same object!"
        : optionsButton != null && optionsPanel == null ? "No option panel shown!"
        : configButton is { noConfigPanel: false } && optionsPanel == null ? "Config Button is not set to 'noConfigPanel' = false"
        : null;
}
