namespace Mirelglow;

/// <summary>The bag's first page: all that the player has, and Rodivav's word on the thing that was touched last.</summary>
public sealed class StockView : Component
{
    public StockSlot? slotPrefab;
    public Grid? grid;
    /// <summary>Lies round the chosen slot.</summary>
    public SceneObject? selection;
    public LabelWidget? nameLabel, quoteLabel, sourceLabel;

    protected override void OnCreated()
    {
        if (slotPrefab == null || grid == null) return;
        foreach (var (index, thing) in Belonging.All.Index())
        {
            var slot = AddChild(grid.Owner, slotPrefab);
            slot.Show(thing);
            slot.Owner.Active = true;
            var touch = PointerListener.On(slot.Owner);
            touch.Tooltip += shown => HoverTip.Show(shown ? thing.Name : "");
            touch.Clicked += () => Choose(slot, thing);
            if (index == 0) Choose(slot, thing);
        }
        grid.Reposition();
    }

    protected override void OnDisabled() => HoverTip.Hide();

    void Choose(StockSlot slot, Belonging thing)
    {
        selection?.SetParent(slot.Owner, keepWorld: false);
        slot.Nod();
        nameLabel?.Text = thing.Name;
        quoteLabel?.Text = thing.Quote;
        sourceLabel?.Text = thing.Source;
    }
}
