using System.Numerics;

namespace Glow;

/// <summary>One choice of several: a click unfolds the items below it.</summary>
public class DropDownList : Component, IClickListener, ISelectListener
{
    public List<string> Items = [];

    /// <summary>Shows the choice.</summary>
    public LabelWidget? Label;

    /// <summary>
    /// An inactive object with a label and a collider; the items are copies beside it. Give them a panel that lies in front.
    /// </summary>
    public SceneObject? ItemTemplate;

    /// <summary>Grows round the open list.</summary>
    public Widget? Background;
    public float ItemHeight = 64;

    /// <summary>Items are text keys.</summary>
    public bool Localized;
    public HandlerList OnChange = new();

    [Stored] string selection = "";
    readonly List<SceneObject> shown = [];

    public bool IsOpen { get; private set; }

    public string Selection
    {
        get => selection;
        set
        {
            if (selection == value) return;
            selection = value;
            ShowSelection();
            if (Owner.ActiveInTree) OnChange.Raise(this);
        }
    }

    public void OnClick()
    {
        if (IsOpen) Close();
        else Open();
    }

    void ISelectListener.OnSelect(bool selected)
    {
        if (!selected && !PressesItem()) Close();
    }

    public void Open()
    {
        if (IsOpen || ItemTemplate == null || Items.Count == 0) return;
        IsOpen = true;
        Ui.Selected = Owner;
        for (int i = 0; i < Items.Count; i++)
        {
            string item = Items[i];
            var row = Spawn(ItemTemplate, ItemTemplate.Parent);
            row.LocalPosition = ItemTemplate.LocalPosition - new Vector3(0, ItemHeight * i, 0);
            if (row.InChildren<LabelWidget>(inactiveToo: true) is { } label) label.Text = TextOf(item);
            row.Active = true;
            TweenAlpha.Begin(row, 0.12f, 1).from = 0;
            PointerListener.On(row).Clicked += () =>
            {
                Selection = item;
                Close();
            };
            shown.Add(row);
        }
        if (Background == null) return;
        Background.Height = (int)(ItemHeight * Items.Count + ItemHeight / 2);
        Background.Owner.Active = true;
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        foreach (var row in shown) Destroy(row);
        shown.Clear();
        if (Background != null) Background.Owner.Active = false;
    }

    protected internal override void OnCreated()
    {
        if (ItemTemplate != null) ItemTemplate.Active = false;
        if (Background != null) Background.Owner.Active = false;
        ShowSelection();
    }

    protected internal override void OnDisabled() => Close();

    bool PressesItem() => UiLoop.Current.Pointer.Pressed is { } pressed && shown.Contains(pressed);

    void ShowSelection()
    {
        if (Label != null) Label.Text = TextOf(selection);
    }

    string TextOf(string item) => Localized && item != "" ? Ui.TextOf(item) : item;
}
