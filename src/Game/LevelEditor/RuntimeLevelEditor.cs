using static Mirelglow.EditorControls;

namespace Mirelglow;

/// <summary>The editor's pages, in the order of its menu bar.</summary>
public enum LevelEditorMenu { Help, Quit, Create, Load, Edit, Play, Publish }

/// <summary>Runs the editor's scene: the menu bar, and the way from page to page.</summary>
public sealed partial class RuntimeLevelEditor : Component
{
    public const int LongestNewSide = 9;

    static readonly string[] menuSigns = ["sign-help", "sign-exit", "sign-plus", "sign-menu", "sign-edit", "sign-play", "sign-share"];

    sealed class Kept
    {
        public LevelConfigAbstract? PrevLevel;

        /// <summary>The editor went to full screen, and gives the window back when it is left.</summary>
        public bool HasLeftWindow;
    }

    [NotStored] public LevelEditorMenu currentMode;
    [NotStored] public LevelConfigAbstract? level;

    public static RuntimeLevelEditor? instance => Current<RuntimeLevelEditor>.Value;

    static Kept Run => Host.Current.State<Kept>();

    public static bool IsWide => Screen.Width > Screen.Height * 0.95f;

    /// <summary>Pixels for each unit. Pages are made for 720 x 1280 and for 1280 x 800.</summary>
    public static float Scale => IsWide
        ? Math.Min(Screen.Width / 1280f, Screen.Height / 800f)
        : Math.Min(Screen.Width / 720f, Screen.Height / 1280f);

    protected override void OnCreated() => Current<RuntimeLevelEditor>.Value = this;

    protected override void OnSceneStart()
    {
        ScenesLogic.LeaveCampaign(GameKind.Editor);
        The.progress ??= The.setup.CreateDefaultSave();
        ServerLevels.error = "";
        IntegrationCallbacks.IgnoreAll();
        Integration.Init();
        Music.Play(MusicTrackKind.MainMenu);
        The.editorGui.SetPrefabsAndTextures(GamePrefabs.instance!);
        The.editorGui.saveCallback = () => LevelSlots.Current.Save(level!);
        if (Run.PrevLevel is { } played) LoadLevel(played);
    }

    public void LoadLevel(LevelConfigAbstract chosen)
    {
        Gui.SettleClick();                                             // or its second half would draw on the board
        level = chosen;
        currentMode = LevelEditorMenu.Edit;
        KeepAcrossScenes(chosen.Owner);
        The.editorGui.OnLevelChanged(chosen);
    }

    protected override void OnFrame()
    {
        if (!Keys.Back || IngamePopupGeneral.PopupsShown()) return;
        Keys.UseBack();
        if (Gui.IsTyping) Gui.EndTyping();
        else if (currentMode is not (LevelEditorMenu.Quit or LevelEditorMenu.Play)) Open(LevelEditorMenu.Quit);
    }

    protected override void OnImmediateGui()
    {
        // These controls would lie over the cover and over popups.
        if (currentMode is LevelEditorMenu.Quit or LevelEditorMenu.Play || IngamePopupGeneral.PopupsShown()) return;
        Gui.Scale = Scale;
        Rect screen = new(0, 0, Screen.Width / Scale, Screen.Height / Scale);
        // A press beside all controls ends the typing.
        Gui.Surface(screen);
        if (currentMode == LevelEditorMenu.Edit) Gui.Box(screen, Skin.Shade);
        var room = screen.Centred(IsWide ? 1500 : 900, screen.Height).Inset(8);

        var bar = room.CutTop(IsWide ? 50 : 72);
        int pages = level == null ? (int)LevelEditorMenu.Edit : menuSigns.Length;
        for (int i = 0; i < pages; i++)
            if (Key(bar.Tile(i, pages), EditorSkin.Picture(menuSigns[i]), EditorSkin.Text("Editor", (LevelEditorMenu)i),
                i == (int)currentMode))
                Open((LevelEditorMenu)i);

        switch (currentMode)
        {
            case LevelEditorMenu.Help: DrawHelp(room); break;
            case LevelEditorMenu.Create: DrawCreate(room); break;
            case LevelEditorMenu.Load: DrawLoad(room); break;
            case LevelEditorMenu.Edit: The.editorGui.DrawEditor(room); break;
            case LevelEditorMenu.Publish: DrawPublish(room); break;
        }
    }

    public void Open(LevelEditorMenu page)
    {
        // Also at the second half of a double click, whose press has just taken the cursor away.
        if (page == LevelEditorMenu.Create) Gui.FocusNextField();
        if (page == currentMode) return;
        if (currentMode == LevelEditorMenu.Publish) ServerLevels.error = "";
        currentMode = page;
        problem = level is LevelConfig board ? LevelProblems.Find(board) : LevelProblem.None;
        switch (page)
        {
            case LevelEditorMenu.Load: LeaveWindow(); break;
            case LevelEditorMenu.Play when problem.StopsPlay():
                currentMode = LevelEditorMenu.Edit;
                SmallItemPopup.ShowPopup(Icons.Warning, EditorSkin.Text("EditorProblem", problem), null);
                break;
            case LevelEditorMenu.Play: Play(level!); break;
            case LevelEditorMenu.Quit:
                if (Run.HasLeftWindow) Utils.SetFullscreen(false);
                Run.HasLeftWindow = false;
                The.scenesLogic.SetCampaignGameType();
                break;
        }
    }

    static void LeaveWindow()
    {
        Run.HasLeftWindow |= !Screen.FullScreen;
        Utils.SetFullscreen(true);
    }

    public static void Play(LevelConfigAbstract level)
    {
        Run.PrevLevel = level;
        The.scenesLogic.LoadEditorLevel(level);
    }
}
