/*
 * Draws the shade with a canvas image and takes clicks through a canvas button instead of a
 * collider. It fills in the same steps of the base class as its toolkit counterpart: finding
 * components, sizing, copying a colour and hiding. The image is looked up on first use through
 * Shade.
 */
namespace Mirelglow;

/// <summary>The dark background of canvas popups.</summary>
public sealed class WindowBackgroundCloserCanvas : WindowBackgroundCloserGeneral
{
    public CanvasButton? button;
    [NotStored] public CanvasImage? uiWidgetImage;

    CanvasImage? Shade
    {
        get
        {
            // A cached image skips the rest, so originalAlpha keeps the value from the first
            // lookup, not one from the middle of a fade.
            if (uiWidgetImage != null) return uiWidgetImage;
            uiWidgetImage = Get<CanvasImage>();
            if (uiWidgetImage == null) Log.Error("uiWidget is null!", this);
            else originalAlpha = uiWidgetImage.Alpha;
            return uiWidgetImage;
        }
    }

    public override void OnResize()
    {
        base.OnResize();
        if (Shade is { } shade) shade.Size = new(GuiBase.GetUIRootWidth() * BackgroundScale, GuiBase.GetUIRootHeight() * BackgroundScale);
    }

    protected override void GetNeededComponents()
    {
        base.GetNeededComponents();
        var own = Owner.GetOrAdd<CanvasButton>();
        // Close goes to the assigned button while that is alive, else to this object's own;
        // afterwards the field holds the own one.
        if (closeOnClick) (button.Alive() ?? own).OnClick.Set(Close);
        button = own;
    }

    public override void DestroyColliderClones()
    {
        var buttons = Owner.AllInChildren<CanvasButton>(inactiveToo: true);
        for (int i = 0; i < buttons.Count - 1; i++) DestroyNow(buttons[i]);
    }

    protected override void Disable()
    {
        if (Shade is { } shade) shade.Alpha = 0;
        base.Disable();
    }

    public override Color GetWidgetColor() => Shade?.Color ?? base.GetWidgetColor();

    public override void SetSample(WindowBackgroundCloserGeneral windowBackgroundCloser)
    {
        if (Shade is { } shade) shade.Color = windowBackgroundCloser.GetWidgetColor();
    }

    public override SceneObject? GetWidgetObject() => Shade?.Owner;
}
