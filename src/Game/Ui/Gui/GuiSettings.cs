namespace Mirelglow;

/// <summary>The looks, sounds and templates that the interface of a scene uses. The scene's popups become known here.</summary>
[HookOrder(-300)]
public sealed partial class GuiSettings : Component
{
    public Atlas? objectsAtlas;
    public Font? objectsFont, objectsFontHeader;
    public FontByLanguage? fontsByLanguage;

    /// <summary>Made on first use.</summary>
    public Music? prefabMusic;
    public VolumeSettings? prefabVolumeSettings;

    /// <summary>The dark background of popups fades in and out.</summary>
    public bool BackgroundAlphaAnimation = true;
    /// <summary>Shows all texts in upper case.</summary>
    public bool uppercaseLocalizationTextes;
    /// <summary>What covers the screen while a scene changes.</summary>
    public PreloadScreen? preloadScreenPrefab;
    public ProgressBar? smallProgressBarPrefab;
    /// <summary>Older popups stand aside instead of below.</summary>
    public bool EnablePopupTiles;

    public ParticleEffect? starParticles;
    /// <summary>The blur behind popups needs both.</summary>
    public string postEffectShader = "";
    public Material? blurMaterial;

    public AudioClip? starReceivedSound;
    /// <summary>By the star's number.</summary>
    public List<AudioClip> starReceivedSounds = [];
    public AudioClip? uiButtonPressSound, openPopupSound, closePopupSound;
    /// <summary>Preferred to the plain clips: each time a little different.</summary>
    public SoundSettings? popupOpenSound, popupCloseSound;

    public Sprite? UnknownFaceTexture, AdminFaceTexture;
    public PopupManager? popupManager;
    public MusicManager? musicManager;

    /// <summary>Searched in this order.</summary>
    public Atlas? atlasForChildren, atlasForChildren2, atlasForChildren3;
    public FriendButton? friendPickPrefab;
    public FriendScore? friendScorePrefab;

    /// <summary>The scene's settings, if it has any.</summary>
    public static GuiSettings? instance => Current<GuiSettings>.Value;
    public static GuiSettings? GetInstance() => instance;

    public void SetInstance(GuiSettings inst) => Current<GuiSettings>.Value = inst;

    protected override void OnAttached() => SetInstance(this);

    protected override void OnCreated()
    {
        SetInstance(this);
        LanguageUtils.onLanguageChange += UpdateLanguage;
        popupManager.Alive()?.ManualAwake();
        musicManager.Alive()?.ManualAwake();
    }

    protected override void OnSceneStart()
    {
        UpdateLanguage();
        if (popupManager.Alive() is { } registry) StartRoutine(registry.ReadAheadRoutine());
    }

    protected override void OnDestroyed()
    {
        LanguageUtils.onLanguageChange -= UpdateLanguage;
        Current<GuiSettings>.Leave(this);
    }

    public void UpdateLanguage()
    {
        if (fontsByLanguage.Alive() is not { } fonts) return;
        fonts.SetFonts(objectsFont, objectsFontHeader);
        fonts.UpdateLanguage();
    }

    static bool HasBounce => The.config?.HasFlag(Flag.GUIBounceButtons) == true;

    /// <summary>Buttons bounce in when their screen opens.</summary>
    public static bool HasButtonStartBounceAnimation() => HasBounce;
    public static bool HasPopupScaleAnimation() => HasBounce;
    public static bool AlphaAnimationsPopups() => true;
    public static bool HasBackgroundAlphaAnimation() => instance?.BackgroundAlphaAnimation == true;
    public static bool UppercaseLocalizationTextes() => instance?.uppercaseLocalizationTextes == true;
    public static bool EnabledPopupTiles() => instance?.EnablePopupTiles == true;

    public static SceneObject? GetFriendScorePrefab() => instance?.friendScorePrefab.Alive()?.Owner;
    public static SceneObject? GetFriendPickPrefab() => instance?.friendPickPrefab.Alive()?.Owner;
}
