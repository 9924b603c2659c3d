namespace Glow;

/// <summary>Colour and alpha of whatever an object shows: its panel, else its widget, else its renderer.</summary>
static class Tint
{
    public static float AlphaOf(SceneObject target) =>
        target.RegionOf() is { } region ? region.Alpha : RendererOf(target)?.Color.A ?? 1;

    public static void SetAlpha(SceneObject target, float alpha)
    {
        if (target.RegionOf() is { } region) region.Alpha = alpha;
        else if (RendererOf(target) is { } renderer) renderer.Color = renderer.Color.WithAlpha(alpha);
    }

    public static Color ColorOf(SceneObject target) =>
        WidgetOf(target)?.Color ?? RendererOf(target)?.Color ?? Color.White;

    public static void SetColor(SceneObject target, Color color)
    {
        if (WidgetOf(target) is { } widget) widget.Color = color;
        else if (RendererOf(target) is { } renderer) renderer.Color = color;
    }

    static Widget? WidgetOf(SceneObject target) => target.Get<Widget>().Alive();

    // The panels' own renderer is no picture of the object.
    static Renderer? RendererOf(SceneObject target)
    {
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Renderer { IsDestroyed: false } renderer and not PanelRenderer) return renderer;
        return null;
    }
}
