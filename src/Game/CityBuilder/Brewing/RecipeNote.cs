/*
 * Fills one heading, text, icon and button with an invitation, a shortage of stars or the state of
 * one ingredient. Each of these ends in the private Show, which turns the button on only if there
 * is a way to go. Pressing it closes the enclosing popup, and the way is handed over to that
 * popup's onClose.
 */
namespace Mirelglow;

/// <summary>The words below a recipe: what to do, or what is missing and the way to it.</summary>
public sealed class RecipeNote : ScreenSizeListener
{
    public LabelWidget? heading, words;
    public SpriteWidget? icon;
    public Button? goButton;
    /// <summary>The words' width without the button, and beside it.</summary>
    public int wide = 400, narrow = 310;
    /// <summary>Keys of what it says while nothing is missing.</summary>
    [TextKey] public string readyHeading = "", readyWords = "";
    [SpriteRef] public string readyIcon = "";

    public void Invite() => Say(readyHeading, readyWords);

    public void Say([TextKey] string headingKey, [TextKey] string wordsKey) =>
        Show(readyIcon, Localization.Get(headingKey), Localization.Get(wordsKey), null);

    public void AskForStars(int missing) => Show("star-big", Localization.Format("RecipeShortOf", Localization.Get("RecipeStars"), missing),
        Localization.Get("RecipeStarsSource"), null);

    public void Describe(Ingredient item, QuestConfig quest)
    {
        string kind = EnumText.Name(item.collectibleKind), name = Localization.Get(kind);
        if (item.Missing == 0) Show(kind, name, Localization.Get(readyWords), null);
        else Show(kind, Localization.Format("RecipeShortOf", name, item.Missing), CollectibleSource.Describe(item.collectibleKind),
            CollectibleSource.WayTo(item.collectibleKind, quest));
    }

    void Show(string picture, string title, string text, Action? way)
    {
        icon?.SpriteName = picture;
        heading?.Text = title;
        words?.Text = text;
        goButton?.Owner.Active = way != null;
        goButton?.OnClick.Set(() => Leave(way));
        // Must follow the switching of the button, since the widths depend on whether it is
        // active: by default 310 beside it and 400 without it.
        OnResize();
    }

    public override void OnResize()
    {
        int width = goButton is { Owner.Active: true } ? narrow : wide;
        heading?.Width = width;
        words?.Width = width;
    }

    void Leave(Action? way)
    {
        if (InParents<IngamePopupGeneral>() is not { } popup || !GuiBase.IsUIInputAllowedForElement(popup.GetType().Name)) return;
        // Added to the callbacks already there rather than replacing them, and before Close, so
        // that the closing finds it.
        popup.onClose += way;
        popup.Close();
    }
}
