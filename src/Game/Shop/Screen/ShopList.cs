/*
 * Builds a shop list at scene start: a subclass makes its rows in AddRows by calling AddRow for
 * each, then the grid is laid out and the rows are animated. An empty list shows its text instead.
 */
namespace Mirelglow;

/// <summary>Rows of things that rubies buy. They are made when the list first shows.</summary>
public abstract class ShopList : Component
{
    public required Grid buttonPanel;
    public SceneObject? emptyText;
    public bool makeAnimation;
    /// <summary>Closes the popup that holds the list.</summary>
    [NotStored] public Action? onClose;

    readonly List<ShopEntry> rows = [];

    public void Init(Action? close) => onClose = close;

    protected abstract void AddRows();

    protected override void OnSceneStart()
    {
        AddRows();
        // Can be judged only after AddRows, since AddRow is what fills rows.
        if (rows.Count == 0) ShowEmptyText();
        else HideEmptyText();
        buttonPanel.Reposition();
        AfterReposition();
    }

    protected T AddRow<T>(T pattern) where T : ShopEntry
    {
        var row = AddChild(buttonPanel.Owner, pattern);
        row.Owner.Active = true;
        // Hidden from the start so that the row does not flash before StartButtonAnimation brings
        // it in. Both steps hang on makeAnimation.
        if (makeAnimation) row.SetTransparent();
        rows.Add(row);
        return row;
    }

    public void ShowEmptyText() => emptyText?.Active = true;
    public void HideEmptyText() => emptyText?.Active = false;
    public List<SceneObject?> GetButtonList() => [.. rows.Select(static row => row.Owner)];
    public void AfterReposition() => StartButtonAnimation();

    public void StartButtonAnimation()
    {
        if (makeAnimation) UIUtils.AnimateButtons(GetButtonList(), alsoSlide: true);
    }
}
