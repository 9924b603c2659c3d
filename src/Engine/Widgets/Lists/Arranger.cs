using System.Numerics;

namespace Glow;

public enum ChildOrder { Siblings = 0, ByName = 1 }

/// <summary>Puts the children of its object in their places.</summary>
public abstract class Arranger : Component, ILayoutPart
{
    /// <summary>Which point of the whole stands on this object.</summary>
    public Pivot Pivot = Pivot.TopLeft;
    public ChildOrder Order;
    public bool SkipInactive = true;

    /// <summary>Children glide to their places instead of jumping, but not at first.</summary>
    public bool Smooth;

    public HandlerList OnArranged = new();

    readonly List<SceneObject> items = [];
    bool arrangedOnce;

    /// <summary>Lays out now.</summary>
    public void Reposition()
    {
        items.Clear();
        var children = Owner.Children;
        for (int i = 0; i < children.Count; i++)
            if (!SkipInactive || children[i].Active) items.Add(children[i]);
        if (Order == ChildOrder.ByName) items.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        Arrange(items);
        arrangedOnce = true;
        OnArranged.Raise(this);
    }

    /// <summary>Lays out once with the next layout pass, however often it is asked.</summary>
    public void RepositionLater() => UiLoop.Current.Need(this);

    protected abstract void Arrange(List<SceneObject> items);

    protected void Put(SceneObject item, Vector2 place)
    {
        Vector3 to = new(place, item.LocalPosition.Z);
        if (to == item.LocalPosition) return;
        if (!Smooth || !arrangedOnce || !item.ActiveInTree)
        {
            item.LocalPosition = to;
            return;
        }
        var tween = TweenPosition.Begin(item, 0.2f, to);
        tween.Method = EaseMethod.EaseOut;
    }

    protected internal override void OnEnabled() => RepositionLater();

    void ILayoutPart.Layout()
    {
        if (ActiveAndEnabled) Reposition();
    }
}
