using System.Globalization;
using System.Numerics;
using static Mirelglow.EditorControls;

namespace Mirelglow;

// The pages round the board: help, a new level, the stored ones, publishing.
public sealed partial class RuntimeLevelEditor
{
    const float SheetWidth = 760, LineHeight = 100, EntryHeight = 108;

    static readonly string[] helpPictures = ["icon-blueprint", "Jelly2", "icon-cup", "WrappedBlue5", "icon-letter"],
        publishPictures = ["icon-letter", "icon-cup"];

    int numberOfColumns = LongestNewSide, numberOfRows = LongestNewSide;
    string? author = "", authorEmail = "", description = "";
    Vector2 loadScroll;
    LevelProblem problem;

    static EditorSkin Skin => EditorSkin.Current;

    /// <summary>Answers the room inside. Mirel looks over its edge where there is room for her.</summary>
    static Rect Sheet(Rect room, float height, GuiStyle ground)
    {
        const float Figure = 340, Hidden = 32;
        var sheet = room.Centred(SheetWidth, height);
        bool isAbove = room.Height - height > Figure, isBeside = room.Width - SheetWidth > Figure;
        if (isAbove) sheet = sheet with { Y = sheet.Y + (Figure - Hidden) / 2 - 40 };
        else if (isBeside) sheet = sheet with { X = sheet.X + Figure / 2 - 20 };
        Rect mirel = isAbove
            ? new(sheet.Center.X - Figure / 2, sheet.Y - Figure + Hidden, Figure, Figure)
            : new(sheet.X - Figure - 60, room.Top - 400 + 40, 400, 400);
        if (isAbove || isBeside)
        {
            Gui.Picture(mirel, EditorSkin.Picture("mirel"));
            Gui.Picture(mirel, EditorSkin.Picture("mirel-happy"));
        }
        Gui.Box(sheet, ground);
        return sheet.Inset(30);
    }

    static int LineCount([TextKey] string countKey) =>
        int.TryParse(Localization.Get(countKey), CultureInfo.InvariantCulture, out int count) ? Math.Max(count, 0) : 0;

    static void DrawLines(ref Rect page, string key, int count, string[] pictures)
    {
        for (int i = 0; i < count; i++)
        {
            var line = page.CutTop(LineHeight);
            Fit(line.CutLeft(72, 16), EditorSkin.Picture(pictures[i % pictures.Length]));
            Gui.Label(line, EditorSkin.Text(key, i), Skin.Ink);
        }
    }

    static void DrawHelp(Rect room)
    {
        int count = LineCount("EditorHelpTextNum");
        string? link = The.config.editorHelpUrl;
        var page = Sheet(room, count * (LineHeight + RectCuts.Gap) + (string.IsNullOrEmpty(link) ? 56 : 120), Skin.Paper);
        DrawLines(ref page, "EditorHelpText", count, helpPictures);
        if (!string.IsNullOrEmpty(link) && Key(page.Centred(280, 56), Localization.Get("EditorHelpLink"))) Utils.OpenURL(link);
    }

    void DrawCreate(Rect room)
    {
        var page = Sheet(room, 460, Skin.Panel);
        EditorGuiMain.EditTexts(ref page, ref description, ref author, ref authorEmail);
        IntField(page.CutTop(RowHeight), "EditorNumberOfColumns", ref numberOfColumns, 1, LongestNewSide);
        IntField(page.CutTop(RowHeight, 20), "EditorNumberOfRows", ref numberOfRows, 1, LongestNewSide);
        if (MainButton(page, Localization.Get("LevelCreateButton")) || Gui.IsSubmitted) Create();
    }

    public void Create()
    {
        var created = (LevelConfig)The.editorGui.CreateNewLevel(numberOfColumns, numberOfRows);
        created.author = author;
        created.authorEmail = authorEmail;
        created.description = description;
        created.AssignIdFromGuid();
        LevelRepair.Mend(created);
        LevelSlots.Current.Save(created);
        description = "";
        LoadLevel(created);
        LeaveWindow();
    }

    void DrawLoad(Rect room)
    {
        var levels = LevelSlots.Current.loadedLevels;
        if (levels.Count == 0)
        {
            Gui.Label(Sheet(room, 220, Skin.Paper), Localization.Get("EditorNoLevels"), Skin.Message);
            return;
        }
        float step = EntryHeight + RectCuts.Gap, height = levels.Count * step - RectCuts.Gap;
        var view = Sheet(room, height + 60, Skin.Panel);
        BeginScroll(view, new(view.Width, height), ref loadScroll);
        Gui.Surface(new(0, 0, view.Width, height));
        for (int i = 0; i < levels.Count; i++)
        {
            Rect entry = new(0, i * step, view.Width, EntryHeight);
            bool isInView = entry.Top > loadScroll.Y && entry.Y < loadScroll.Y + view.Height;
            if (isInView && Press(entry, levels[i] == level ? Skin.Chosen : Skin.Key)) LoadLevel(levels[i]);
            if (isInView) DrawEntry(entry.Inset(12), (LevelConfig)levels[i]);
        }
        Gui.EndScroll();
    }

    static void DrawEntry(Rect place, LevelConfig listed)
    {
        ((EditorGuiMain)The.editorGui).DrawThumbnail(place.CutLeft(place.Height, 14), listed);
        Gui.Label(place.CutTop(44, 0),
            string.IsNullOrEmpty(listed.description) ? Localization.Get("EditorUntitled") : listed.description, Skin.Title);
        Gui.Label(place, LevelSlots.Current.IsDamaged(listed) ? Localization.Get("EditorDamaged") : listed.author ?? "", Skin.Note);
    }

    void DrawPublish(Rect room)
    {
        int count = LineCount("EditorPublishTextNum");
        var page = Sheet(room, count * (LineHeight + RectCuts.Gap) + 250, Skin.Paper);
        DrawLines(ref page, "EditorPublishText", count, publishPictures);
        if (ServerLevels.sending)
        {
            Gui.Label(page, Localization.Get("EditorPublishing"), Skin.Message);
            return;
        }
        Gui.Enabled = problem == LevelProblem.None;
        if (MainButton(page.CutTop(104), Localization.Get("EditorPublishButton"))) ServerLevels.Publish(level!);
        Gui.Enabled = true;
        Gui.Label(page, problem == LevelProblem.None ? ServerLevels.error : EditorSkin.Text("EditorProblem", problem), Skin.Message);
    }
}
