using System.Numerics;

namespace Glow;

/// <summary>
/// Turns a scroll view into pages: each child of this object is one, and the view always comes to rest on the middle of a page.
/// </summary>
public sealed class ScrollPages : Component
{
    public HandlerList OnPageChanged = new();

    /// <summary>Of the wheel, for a page.</summary>
    const float Notch = 0.1f;

    ScrollView? view;
    int page;
    float turned;

    public int Count => Owner.Children.Count;
    public int Page { get => page; set => Show(value); }

    public void NextPage() => Show(page + 1);
    public void PreviousPage() => Show(page - 1);

    /// <summary>Goes to a page; numbers beyond the ends go to the last one there.</summary>
    public void Show(int next, bool instantly = false)
    {
        if (Count == 0) return;
        int before = page;
        page = Math.Clamp(next, 0, Count - 1);
        view ??= Owner.InParents<ScrollView>(inactiveToo: true);
        view?.CenterOn(Owner.Children[page], instantly);
        if (page != before) OnPageChanged.Raise(this);
    }

    public void Show(SceneObject card, bool instantly = false)
    {
        var pages = Owner.Children;
        for (int i = 0; i < pages.Count; i++)
            if (pages[i] == card)
            {
                Show(i, instantly);
                return;
            }
    }

    protected internal override void OnSceneStart()
    {
        view = Owner.InParents<ScrollView>();
        view?.OnDragFinished.Add(Settle);
        view?.Take(this);
    }

    // A touchpad sends many small parts of a notch, whose sum is never exact.
    internal void Turn(float amount)
    {
        turned += amount;
        int notches = (int)(turned / Notch * 1.001f);
        turned -= notches * Notch;
        if (notches != 0) Show(page - notches);
    }

    // A flick leads on by one page, however short it was.
    void Settle()
    {
        if (view == null || !ActiveAndEnabled) return;
        var middle = view.Panel.LocalRect.Center;
        int nearest = 0;
        float least = float.MaxValue;
        var pages = Owner.Children;
        for (int i = 0; i < pages.Count; i++)
        {
            var place = view.Owner.ToLocal(pages[i].Position);
            float away = Vector2.Distance(middle, new(place.X, place.Y));
            if (away < least) (nearest, least) = (i, away);
        }
        const float Flick = 600;
        float speed = view.Movement == ScrollMovement.Vertical ? view.Speed.Y : -view.Speed.X;
        if (nearest == page && MathF.Abs(speed) > Flick) nearest += Math.Sign(speed);
        Show(nearest);
    }
}
