/*
 * Keeps the interface's state for the current host and leads callers to the camera, roots and
 * prefabs of the open scene. The parts of this class share one Slots object through Shared, and
 * GuiBasePrefabs fills in its prefabs and camera. Sizes in interface units are derived from the
 * stored resizeKoef, so UpdateResizeKoef must run after the window or the design size changes.
 */
namespace Mirelglow;

/// <summary>The way to the interface of whatever scene is open. Without one its operations answer none and do nothing.</summary>
public static partial class GuiBase
{
    const int DesignWidth = 720, DesignHeight = 1280;

    sealed class Slots
    {
        public Camera? Camera;
        public GuiBasePrefabs? Prefabs;
        public ScreenManager? ScreenManager;
        public DifficultySelectorPopup? StartPopup;
        public float ResizeKoef = 1;
        public readonly Holds Interface = new("interface");
        public double HiddenUntil;
        public bool BigTextSpawned;
        public readonly List<IResourcesListener> ResourceListeners = [];
        public readonly List<GiftType> ShownGiftPopups = [];
        public List<TextAnimation> FloatingTexts = [];
    }

    /// <summary>
    /// State hangs on the current host, not on static fields, so another host has its own.
    /// </summary>
    static Slots Shared => Host.Current.State<Slots>();

    public static GuiBasePrefabs? GuiPrefabs
    {
        // A stored object that is gone is replaced by the last one found on the stage. While there
        // is none, each read searches again.
        get => Shared.Prefabs.Alive() ?? (Shared.Prefabs = Stage.FindAll<GuiBasePrefabs>().LastOrDefault());
        set => Shared.Prefabs = value;
    }

    public static Camera? GuiCamera
    {
        get
        {
            // ManualAwake stores the camera through the setter below, which is why the field is
            // read again afterwards. It also resets the floating texts.
            if (Shared.Camera == null) GuiPrefabs?.ManualAwake();
            return Shared.Camera.Alive();
        }
        set => Shared.Camera = value;
    }

    public static UiRoot? UIRoot2D => GuiPrefabs?.uiRoot2D.Alive();
    public static CanvasScaler? UIRootCanvas => GuiPrefabs?.uiRootCanvas.Alive();

    /// <summary>Popups, floating texts and overlays go below this.</summary>
    public static SceneObject? GetPopupParent() => UIRoot2D?.Owner;
    public static SceneObject? GetPopupParentCanvas() => UIRootCanvas?.Owner;

    /// <summary>For scenes that may begin without an interface.</summary>
    public static void CheckOrAddUIRoot()
    {
        // Does nothing if a root exists already or the template can't be loaded.
        if (Stage.First<UiRoot>() == null && Assets.Load<SceneObject>("ui/UIRoot") is { } template) Spawn(template).Name = "!UIRoot";
    }

    public static ScreenManager? screenManager { get => Shared.ScreenManager.Alive(); set => Shared.ScreenManager = value; }

    /// <summary>Pixels for each unit of the interface.</summary>
    public static float resizeKoef { get => Shared.ResizeKoef; private set => Shared.ResizeKoef = value; }

    public static void ResizeScreen()
    {
        if (screenManager is { } manager) manager.ResizeScreen();
        else UpdateResizeKoef();
    }

    public static void UpdateResizeKoef()
    {
        // The smaller ratio wins, so that the whole design fits. A window of 1080 by 2400 with a
        // design of 720 by 1280 gives min(1.5, 1.875) = 1.5, and the interface is then 720 by 1600
        // units.
        float koef = Math.Min(Screen.Width / GetMinimalWidth(), Screen.Height / GetMinimalHeight());
        // A window without size would give 0, and the methods for the root's width and height
        // divide by this.
        resizeKoef = koef > 0 ? koef : 1;
    }

    /// <summary>
    /// The 2D root decides first, then the canvas, and the constant only when neither is there.
    /// </summary>
    public static float GetMinimalWidth() => UIRoot2D?.DesignWidth ?? UIRootCanvas?.ReferenceSize.X ?? DesignWidth;
    public static float GetMinimalHeight() => UIRoot2D?.DesignHeight ?? UIRootCanvas?.ReferenceSize.Y ?? DesignHeight;
    public static float GetUIRootWidth() => Screen.Width / resizeKoef;
    public static float GetUIRootHeight() => Screen.Height / resizeKoef;

    /// <summary>Immediate-mode screens draw in units of the interface too.</summary>
    public static void SetGuiMatrix() => Gui.Scale = resizeKoef;

    /// <summary>A guided lesson allows presses on what it shows only.</summary>
    public static bool IsUIInputAllowedForElement(string type) =>
        TutorialOverlay.instance is not { IsCovered: false } overlay || overlay.IsUiElementAllowed(type);

    public static bool ShowShortcuts
    {
        // Shortcuts count as shown until a choice has been stored.
        get => Prefs.GetInt(PrefsKind.ShowShortcuts, 1) != 0;
        set
        {
            Prefs.SetInt(PrefsKind.ShowShortcuts, value ? 1 : 0);
            Prefs.Save();
        }
    }

    public static void MessagePopup(FriendInfo friendInfo) => Log.Info("Here will be popup with textarea and send button :)");
}
