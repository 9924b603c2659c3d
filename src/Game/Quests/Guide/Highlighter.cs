using System.Numerics;

namespace Mirelglow;

/// <summary>Points at one thing of the map and lifts it above its own sprite, which darkens the rest.</summary>
public sealed class Highlighter : Component
{
    static readonly Color highlighted = new(1, 1, 1, 0.8f);

    /// <summary>Rests while a thing is shown.</summary>
    public Button? playButton;
    public Material? materialForHighlighted;
    public SceneObject? highlightedArrow;

    /// <summary>Another arrow of the scene, which makes way.</summary>
    public SceneObject? bankArrow;

    SceneObject? currentArrow, highlightObject, clickableObject;

    // How the highlighted sprite looked.
    SpriteRenderer? lifted;
    Color color;
    SortingLayer sortingLayer;
    int sortingOrder;
    Material? material;

    public static Highlighter? instance => Current<Highlighter>.Value;

    protected override void OnAttached() => Current<Highlighter>.Value = this;

    protected override void OnSceneStart()
    {
        if (highlightObject == null) Owner.Active = false;
    }

    /// <param name="clickableObject">The one thing that may be tapped meanwhile; none for the highlighted one.</param>
    public void Show(SceneObject highlightObject, SceneObject? clickableObject)
    {
        var arrowPoint = highlightObject.Child("ArrowPoint") ?? highlightObject.Parent?.Child("ArrowPoint");
        PointAt(highlightObject, arrowPoint?.Position ?? highlightObject.Position + Vector3.UnitY);
        playButton?.IsEnabled = false;
        if (highlightObject.Get<SpriteRenderer>() is { } sprite) Lift(sprite);
        this.clickableObject = clickableObject ?? highlightObject;
        CampaignMapEngine.GetInstance()?.ScrollToObject(highlightObject);
        bankArrow?.Active = false;
    }

    /// <summary>Only points, and forbids nothing.</summary>
    public void ShowAny(SceneObject highlightObject)
    {
        PointAt(highlightObject, highlightObject.Position + Vector3.UnitY);
        highlightObject.Get<SpriteRenderer>()?.Enabled = false;
    }

    void PointAt(SceneObject thing, Vector3 arrowPoint)
    {
        if (highlightObject != null) Hide();
        (highlightObject, Owner.Active) = (thing, true);
        Destroy(currentArrow);
        if (highlightedArrow != null) currentArrow = Spawn(highlightedArrow, null, arrowPoint, Quaternion.Identity);
    }

    void Lift(SpriteRenderer sprite)
    {
        lifted = sprite;
        color = sprite.Color;
        sortingLayer = sprite.SortingLayer;
        sortingOrder = sprite.SortingOrder;
        material = sprite.SharedMaterial;
        sprite.Color = highlighted;
        sprite.SharedMaterial = materialForHighlighted ?? material;
        if (Get<SpriteRenderer>() is { } own)
        {
            sprite.SortingLayer = own.SortingLayer;
            sprite.SortingOrder = own.SortingOrder + 1;
        }
    }

    public void Hide()
    {
        playButton?.IsEnabled = true;
        bankArrow?.Active = true;
        Destroy(currentArrow);
        if (lifted != null)
        {
            lifted.Color = color;
            lifted.SortingLayer = sortingLayer;
            lifted.SortingOrder = sortingOrder;
            lifted.SharedMaterial = material;
        }
        currentArrow = null;
        lifted = null;
        highlightObject = null;
        clickableObject = null;
        Owner.Active = false;
    }

    public bool AllowClick(SceneObject thing)
    {
        // What was highlighted may be gone, and its arrow must follow.
        if (highlightObject == null) Hide();
        return clickableObject == null || IsSelectedClickable(thing);
    }

    public bool IsSelectedClickable(SceneObject? thing) => clickableObject == thing;
}
