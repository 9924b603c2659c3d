using static Mirelglow.EditorControls;

namespace Mirelglow;

// What stands beside the board while a level from the editor or from the server is played.
public static partial class ServerLevels
{
    const int MostStars = 5;

    // Immediate controls would lie over the cover and over popups.
    static bool IsCovered =>
        PreloadScreen.IsShown() || IngamePopupGeneral.PopupsShown() || IngamePopupGeneral.GetAllPopupCount() > 0
            || The.gameLogic is not { gameStarted: true };

    public static void InGameMenu()
    {
        if (!ScenesLogic.IsOutsideCampaign || GameGui.instance == null || IsCovered) return;
        var (left, right, isBeside) = Places();
        if (The.gameKind == GameKind.Editor)
        {
            if (Key(left with { Width = 280, Height = 64 }, EditorSkin.Picture("sign-edit"), Localization.Get("BackToEditor")) && !ScenesLogic.loading)
                The.scenesLogic.LoadEditor();
        }
        else if (!State.IsFetching && The.levelAbstract is { } level)
        {
            int columns = isBeside ? 1 : 3, rows = isBeside ? 3 : 1;
            DrawCard(left, level, isBeside);
            if (Key(right.Tile(0, columns, rows), EditorSkin.Picture("sign-heart"), Localization.Get("MarkAsChecked"), State.IsLiked))
                MarkLevelAsChecked();
            if (Key(right.Tile(1, columns, rows), EditorSkin.Picture("sign-close"), Localization.Get("MarkAsBanned"))) MarkLevelAsBanned();
            if (Key(right.Tile(2, columns, rows), EditorSkin.Picture("sign-skip"), Localization.Get("LoadNextChechedLevel")))
                PlayRandomLevel(currentLevelIsChecked);
        }
    }

    /// <summary>Under the goals where those stand beside the board; else in a strip below the boosters.</summary>
    static (Rect Left, Rect Right, bool IsBeside) Places()
    {
        const float Column = 720;
        float width = GuiBase.GetUIRootWidth(), height = GuiBase.GetUIRootHeight();
        var layout = LevelLayout.For(new(width, height), canSqueeze: false);
        float scale = layout.IsBeside ? layout.Scale * 1.2f : layout.Scale, room = Column * layout.Scale / scale;
        Gui.Scale = Screen.Height / height * scale;
        float left = (width / 2 + layout.ColumnX) / scale - room / 2 + 10, stripHeight = layout.IsBeside ? 184 : 80;
        var strip = new Rect(left, layout.IsBeside ? 292 : height / scale - stripHeight - 6, room - 20, stripHeight);
        return (strip.CutLeft(280), layout.IsBeside ? strip.CutRight(280) : strip, layout.IsBeside);
    }

    // The levels that a server begins with are signed by the people of the marsh.
    static (string Title, string Author) WordsOf(LevelConfigAbstract level)
    {
        if (State.Card is { } kept && kept.Language == Localization.language) return (kept.Title, kept.Author);
        string title = ServerTexts.Translate(level.description), author = level.author ?? "";
        if (ServerTexts.IsOurs(level.description) && Localization.Has("Char" + author)) author = Localization.Get("Char" + author);
        State.Card = (Localization.language, title, author);
        return (title, author);
    }

    static void DrawCard(Rect card, LevelConfigAbstract level, bool isTall)
    {
        var skin = EditorSkin.Current;
        Gui.Box(card, skin.Panel);
        card = card.Inset(isTall ? 12 : 6);
        var stars = card.CutBottom(isTall ? 46 : 32, 0);
        var (title, author) = WordsOf(level);
        if (isTall)
        {
            Gui.Label(card.CutBottom(24, 2), Localization.Get("RateLevel"), skin.Caption);
            Gui.Label(card.CutBottom(24, 0), author, skin.Faint);
        }
        Gui.Label(card, title, skin.Light);
        for (int rating = 1; rating <= MostStars; rating++)
        {
            var place = stars.Tile(rating - 1, MostStars, gap: 0);
            if (Gui.InvisibleButton(place)) RateLevel(rating);
            Gui.Picture(place.Centred(place.Height, place.Height), EditorSkin.Picture("star"),
                Color.White.WithAlpha(rating <= ShownRating ? 1 : 0.4f));
        }
    }
}
