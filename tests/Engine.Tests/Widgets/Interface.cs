namespace Glow.Tests;

/// <summary>An interface as content builds it: a root, its camera and panels with widgets.</summary>
sealed class Interface : IDisposable
{
    public readonly Host Host;
    public readonly UiRoot Root;

    public Interface(int width = 720, int height = 1280)
    {
        Host = Host.Headless(size: (width, height));
        new SceneObject("Camera") { Position = new(5000, 5000, -10), Layer = 5 }.Add<Camera>().Size = 1;
        Root = new SceneObject("UI") { Position = new(5000, 5000, 0), Layer = 5 }.Add<UiRoot>();
    }

    public void Dispose() => Host.Dispose();

    public Panel Panel(int depth, SceneObject? parent = null)
    {
        var panel = Child("panel" + depth, parent).Add<Panel>();
        panel.Depth = depth;
        return panel;
    }

    public T Widget<T>(SceneObject? parent, int depth = 0, float x = 0, float y = 0, int width = 100, int height = 100)
        where T : Widget, new()
    {
        var widget = Child(typeof(T).Name + depth, parent).Add<T>();
        (widget.Depth, widget.Width, widget.Height, widget.FitCollider) = (depth, width, height, true);
        widget.Owner.LocalPosition = new(x, y, 0);
        return widget;
    }

    /// <summary>A button whose clicks are written down under its name.</summary>
    public Button Button(string name, SceneObject? parent, int depth = 0, float x = 0, float y = 0, List<string>? clicks = null)
    {
        var widget = Widget<EmptyWidget>(parent, depth, x, y);
        widget.Name = name;
        widget.Owner.Add<BoxCollider>();
        var button = widget.Owner.Add<Button>();
        if (clicks != null) button.OnClick.Set(() => clicks.Add(name));
        return button;
    }

    SceneObject Child(string name, SceneObject? parent) => new(name, parent ?? Root.Owner) { Layer = 5 };
}
