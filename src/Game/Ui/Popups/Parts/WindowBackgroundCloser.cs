/*
 * Draws the shade with a toolkit widget and catches presses with a box collider of the same size.
 * The base class drives the order: GetNeededComponents adds the collider and click action, then
 * OnResize sizes both, then the fade starts. Everything that touches the widget goes through
 * Shade, which looks it up on first use.
 */
namespace Mirelglow;

/// <summary>The dark background of toolkit popups.</summary>
public sealed class WindowBackgroundCloser : WindowBackgroundCloserGeneral
{
    [NotStored] public BoxCollider? boxCollider;
    [NotStored] public Widget? uiWidget;

    Widget? Shade
    {
        get
        {
            // The designed alpha is read only on the first successful lookup; later calls return
            // early, so a running fade can't overwrite it.
            if (uiWidget != null) return uiWidget;
            uiWidget = Get<Widget>();
            if (uiWidget == null) Log.Error("uiWidget is null!", this);
            else originalAlpha = uiWidget.Alpha;
            return uiWidget;
        }
    }

    public override void OnResize()
    {
        base.OnResize();
        if (Shade is not { } shade) return;
        shade.FitCollider = true;
        // Rounded down to whole units: a root 1280.5 wide gives 3841.5, hence 3841.
        shade.Size = new(MathF.Floor(GuiBase.GetUIRootWidth() * BackgroundScale), MathF.Floor(GuiBase.GetUIRootHeight() * BackgroundScale));
        boxCollider?.Size = shade.Size;
    }

    protected override void GetNeededComponents()
    {
        base.GetNeededComponents();
        if (closeOnClick) Owner.GetOrAdd<ClickAction>().Action = Close;
        boxCollider = Owner.GetOrAdd<BoxCollider>();
        boxCollider.ActsUnseen = true;
    }

    /// <summary>Only one may take the presses.</summary>
    public override void DestroyColliderClones()
    {
        var boxes = Owner.AllInChildren<BoxCollider>(inactiveToo: true);
        // Stops one short, so of three boxes the first two go and the last stays.
        for (int i = 0; i < boxes.Count - 1; i++) DestroyNow(boxes[i]);
    }

    protected override void Disable()
    {
        if (Shade is { } shade) shade.Alpha = 0;
        base.Disable();
    }

    public override Color GetWidgetColor() => Shade?.Color ?? base.GetWidgetColor();

    public override void SetSample(WindowBackgroundCloserGeneral windowBackgroundCloser)
    {
        if (Shade is not { } shade) return;
        shade.Color = windowBackgroundCloser.GetWidgetColor();
        OnResize();
    }

    public override SceneObject? GetWidgetObject() => Shade?.Owner;
}
