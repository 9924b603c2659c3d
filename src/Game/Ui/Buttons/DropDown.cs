using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Unfolds its items and folds them again at each click.</summary>
public sealed class DropDown : Component, IClickListener
{
    public List<Widget> itemList = [];
    /// <summary>The items' places when unfolded.</summary>
    [NotStored] public List<Vector3> fromPosition = [];
    public AnimationCurve? AnimateIn, AnimateOut;
    public bool ignoreTimeScale;
    /// <summary>Seconds.</summary>
    public float duration = 1.1f;
    [NotStored] public bool open, busy;

    protected override void OnCreated()
    {
        foreach (var item in itemList)
        {
            fromPosition.Add(item.Owner.LocalPosition);
            item.Owner.LocalPosition = Vector3.Zero;
        }
    }

    public void OnClick()
    {
        if (!IngamePopupGeneral.PopupsShown() && itemList.Count > 0) StartRoutine(DropList(itemList, !open));
    }

    /// <summary>The motions run on by themselves: a click meanwhile turns them round from where the items are.</summary>
    public IEnumerator DropList(List<Widget> items, bool openList)
    {
        while (busy) yield return Wait.For(duration);
        busy = true;
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i].Owner;
            if (openList) items[i].Alpha = 0;
            TweenAlpha.Begin(item, duration, openList ? 1 : 0).Curve = openList ? AnimateIn : AnimateOut;
            var slide = TweenPosition.Begin(item, duration, openList ? fromPosition[i] : Vector3.Zero);
            slide.Curve = openList ? AnimateIn : AnimateOut;
            slide.ScaledTime = !ignoreTimeScale;
        }
        (open, busy) = (openList, false);
    }
}
