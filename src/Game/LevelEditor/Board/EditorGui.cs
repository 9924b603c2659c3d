/*
 * Draws the frame around any level editor and keeps the undo history as serialized texts. In each
 * frame DrawEditor cuts tools, title and mode keys off the room and gives the rest to EditOptions
 * or EditCells of the derived class. A change ends in save, which settles the level, records its
 * text and calls saveCallback. OnLevelChanged has to supply a level before anything is drawn,
 * because title and captions read it unchecked.
 */
using static Mirelglow.EditorControls;

namespace Mirelglow;

public enum LevelEditorMode { Palette, Options, Special, Teleport, Tutorial, Lives, Shift, Gates, Checkpoint, Test, Generator }

/// <summary>
/// What editing any level takes: its title, the modes, zoom, and a history in which every change is saved. It outlives the editor's scene.
/// </summary>
public abstract class EditorGui
{
    const float ZoomStep = 1.1f, LeastScale = 0.3f, MostScale = 2.5f;
    const int MechanicsShown = 5;
    protected const float SideWidth = 540;

    // Texts of the level, the present one on top.
    readonly Stack<string> undo = [];
    /// <summary>
    /// Kept between frames, since listing the mechanics walks the level. UpdateTexts renews them
    /// after a change of history or language.
    /// </summary>
    string mechanics = "", undoCaption = "", captionLanguage = "";

    public LevelEditorMode currentMode;
    public float cellScale = 1;
    public LevelConfigAbstract? level;
    public Action? saveCallback;

    /// <summary>
    /// The lowest text is the level as it was opened, so three entries mean two steps back.
    /// </summary>
    public bool CanUndo => undo.Count > 1;
    public int GetEffectiveUndoCount() => Math.Max(undo.Count - 1, 0);

    protected abstract LevelEditorMode[] GetAllowedEditorModes();
    public abstract LevelConfigAbstract CreateNewLevel(int numberOfColumns, int numberOfRows);
    public abstract void SetPrefabsAndTextures(GamePrefabs prefabs);
    protected abstract void DrawMainButtons(Rect row);

    /// <param name="side">For the tools of the mode, beside or below the board.</param>
    protected abstract void EditCells(Rect board, Rect side);
    protected abstract void EditOptions(Rect room);

    /// <summary>After every change, before it is saved.</summary>
    protected virtual void Settle() { }

    public virtual void OnLevelChanged(LevelConfigAbstract opened)
    {
        // The same object coming again keeps its history; another one starts with its own text as
        // the only entry.
        if (level == opened) return;
        level = opened;
        undo.Clear();
        SaveForUndo();
    }

    public void DrawEditor(Rect room)
    {
        bool isWide = RuntimeLevelEditor.IsWide;
        var head = room.CutTop(isWide ? 50 : 102);
        DrawTools(isWide ? head.CutRight(760) : head.CutBottom(46));
        DrawTitle(head);

        var modes = GetAllowedEditorModes();
        // Eight modes on a narrow screen make two rows of four; on a wide one they stay in one
        // row.
        int modeRows = modes.Length > 7 && !isWide ? 2 : 1;
        var bar = room.CutTop(modeRows * 50 - RectCuts.Gap);
        for (int i = 0; i < modes.Length; i++)
            if (Key(bar.Tile(i, modes.Length / modeRows, modeRows), EditorSkin.Text("EditorMode", modes[i]), modes[i] == currentMode))
                currentMode = modes[i];

        if (currentMode == LevelEditorMode.Options) EditOptions(room);
        else
        {
            // On a narrow screen the board gets a square as wide as the room and the tools get the
            // rest, but at least 356: a room of 700 by 1100 leaves them 400, one of 700 by 900
            // leaves 356.
            var side = isWide ? room.CutRight(SideWidth) : room.CutBottom(Math.Max(356, room.Height - room.Width));
            EditCells(room, side);
        }
    }

    void DrawTitle(Rect place)
    {
        var skin = EditorSkin.Current;
        Gui.Box(place, skin.Panel);
        place = new(place.X + 12, place.Y + 3, place.Width - 24, place.Height - 7);
        Gui.Label(place.CutTop(26, 0),
            string.IsNullOrEmpty(level!.description) ? Localization.Get("EditorUntitled") : level.description, skin.Note);
        Gui.Label(place, mechanics, skin.Faint);
    }

    void DrawTools(Rect row)
    {
        if (captionLanguage != Localization.language) UpdateTexts();
        Gui.Enabled = CanUndo;
        // Each cut takes the right end of what is left, so the order of these lines is the order
        // of the keys from right to left.
        if (Key(row.CutRight(172), EditorSkin.Picture("editor-undo"), undoCaption)) Undo();
        Gui.Enabled = true;
        if (Key(row.CutRight(128), Localization.Get("EditorMarkChanged"))) MarkAsChanged();
        if (Key(row.CutRight(50), EditorSkin.Picture("editor-zoom-out"))) cellScale = Math.Max(cellScale / ZoomStep, LeastScale);
        if (Key(row.CutRight(50), EditorSkin.Picture("editor-zoom-in"))) cellScale = Math.Min(cellScale * ZoomStep, MostScale);
        DrawMainButtons(row);
    }

    void UpdateTexts()
    {
        captionLanguage = Localization.language;
        undoCaption = Localization.Format("EditorUndo", GetEffectiveUndoCount());
        // Sorted by mechanic, not by name. Those without a name drop out, and those that share one
        // are listed once.
        var names = level!.ListUniqueMechanics().Order().Select(MechanicTexts.NameOf).OfType<string>().Distinct().ToList();
        string firstNames = string.Join(" · ", names.Take(MechanicsShown));
        mechanics = $"{level.author}   {firstNames}{(names.Count > MechanicsShown ? " …" : "")}".Trim();
    }

    public void save(bool allowUndo = true)
    {
        // Settling comes first, so that the history and the callback both see the finished level.
        Settle();
        if (allowUndo) SaveForUndo();
        if (saveCallback == null) Log.Error("Can't save level");
        else saveCallback();
    }

    public void MarkAsChanged()
    {
        level!.BeforeSave();
        save();
    }

    public void SaveForUndo()
    {
        if (level == null) return;
        string entry = CreateBackup();
        // A save that changed nothing adds no step.
        if (!undo.TryPeek(out string? top) || top != entry) undo.Push(entry);
        UpdateTexts();
    }

    public void Undo()
    {
        string present = CreateBackup();
        // The top is usually the present state and is dropped. With A below B and B present, B is
        // skipped, A is restored, and save pushes A again as the new top.
        while (undo.TryPop(out string? entry))
        {
            if (entry == present) continue;
            RestoreFromBackup(entry);
            save();
            return;
        }
    }

    /// <summary>Without the time of the last save, so that two differ only when the level does.</summary>
    public string CreateBackup()
    {
        int version = level!.version;
        level.version = 0;
        string text = level.Serialize();
        level.version = version;
        return text;
    }

    /// <summary>
    /// The level object is refilled, not replaced, so references to it stay good and OnLevelChanged
    /// need not run.
    /// </summary>
    public virtual void RestoreFromBackup(string backup) => The.setup.DeserializeLevelConfig(backup, level);
}
