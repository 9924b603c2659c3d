using System.Numerics;

namespace Mirelglow;

public enum EventTriggerKind { PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, BeginDrag, Drag, EndDrag, Drop }

/// <summary>Carries the settings of widgets over to the canvas, for whoever moves a screen from one to the other.</summary>
public sealed class AtlasConverter : Component
{
    public Atlas? kitAtlas;
    public canvasAtlas? canvasAtlas;
    [NotStored] public bool update;

    /// <summary>Found when it is first needed.</summary>
    public static AtlasConverter? instance
    {
        get
        {
            return Current<AtlasConverter>.Value ?? (Current<AtlasConverter>.Value = Stage.First<AtlasConverter>());
        }
    }

    protected override void OnFrame() => update = false;

    public static Sprite? GetSpriteFromName(string name)
    {
        if (!string.IsNullOrEmpty(name)) return instance?.canvasAtlas.Alive()?.GetSprite(name);
        Log.Warning("Trying to get sprite for empty name");
        return null;
    }

    /// <summary>Left, bottom, right, top.</summary>
    public static Vector4 GetSpriteBorder(Sprite sprite) => sprite.Border;

    public static void SetSameSize(CanvasPlace place, Widget widget)
    {
        place.Pivot = widget.Pivot.Offset();
        place.SizeDelta = widget.Size;
    }

    public static void SetSameType(CanvasImage image, SpriteWidget widget)
    {
        if (widget.Kind == PictureKind.Advanced)
        {
            Log.Error("Wrong type");
            return;
        }
        image.Kind = widget.Kind;
        image.FillAmount = widget.FillAmount;
        image.FillDirection = widget.FillDirection;
        image.FillInverted = widget.FillInverted;
    }

    /// <summary>The height by the label's pivot; the side by its alignment or, when that is automatic, by its pivot too.</summary>
    public static void SetSameAligment(CanvasText text, LabelWidget label)
    {
        int row = (int)label.Pivot / 3, column = label.Alignment switch
        {
            TextAlignment.Left or TextAlignment.Justified => 0,
            TextAlignment.Center => 1,
            TextAlignment.Right => 2,
            _ => (int)label.Pivot % 3,
        };
        text.Pivot = (Pivot)(row * 3 + column);
        text.Alignment = column switch { 0 => TextAlignment.Left, 1 => TextAlignment.Center, _ => TextAlignment.Right };
    }

    // A text has its effects in its style, and a shadow or an outline, not both: asking for one brings it.
    public static TextStyle GetShadow(CanvasText text)
    {
        text.EffectStyle = TextEffect.Shadow;
        return text.Style;
    }

    public static TextStyle GetOutline(CanvasText text)
    {
        if (!HasOutline(text)) text.EffectStyle = TextEffect.Outline8;
        return text.Style;
    }

    public static TextStyle GetGradient(CanvasText text) => text.Style;

    public static void DestroyShadows(CanvasText text)
    {
        if (text.EffectStyle == TextEffect.Shadow) text.EffectStyle = TextEffect.None;
    }

    public static void DestroyOutlines(CanvasText text)
    {
        if (HasOutline(text)) text.EffectStyle = TextEffect.None;
    }

    public static void DestroyGradients(CanvasText text) => text.Style.GradientTop = text.Style.GradientBottom = Color.White;

    static bool HasOutline(CanvasText text) => text.EffectStyle is TextEffect.Outline4 or TextEffect.Outline8 or TextEffect.Round;

    /// <summary>The object gets a listener of its own for these, and the actions hear nothing of the pointer.</summary>
    public static void AddEvents(SceneObject target, IReadOnlyDictionary<EventTriggerKind, Action> events)
    {
        var listener = target.Add<PointerListener>();
        listener.Hovered += over => Run(over ? EventTriggerKind.PointerEnter : EventTriggerKind.PointerExit);
        listener.Pressed += down => Run(down ? EventTriggerKind.PointerDown : EventTriggerKind.PointerUp);
        listener.Clicked += events.GetValueOrDefault(EventTriggerKind.PointerClick);
        listener.Dropped += _ => Run(EventTriggerKind.Drop);
        // Only when asked for: whoever listens to drags keeps them from the scroll view around.
        listener.DragStarted += events.GetValueOrDefault(EventTriggerKind.BeginDrag);
        listener.DragEnded += events.GetValueOrDefault(EventTriggerKind.EndDrag);
        if (events.ContainsKey(EventTriggerKind.Drag)) listener.Dragged += _ => Run(EventTriggerKind.Drag);

        void Run(EventTriggerKind kind) => events.GetValueOrDefault(kind)?.Invoke();
    }

    public static void SetUVRect(CanvasRawImage image, Sprite2DWidget widget) => image.Part = Flipped(Rect.Unit, widget.Flip);
    public static void SetUVRect(CanvasRawImage image, TextureWidget widget) => image.Part = Flipped(image.Part, widget.Flip);

    static Rect Flipped(Rect part, Flip flip)
    {
        if ((flip & Flip.Horizontal) != 0) part = new(part.X + part.Width, part.Y, -part.Width, part.Height);
        if ((flip & Flip.Vertical) != 0) part = new(part.X, part.Y + part.Height, part.Width, -part.Height);
        return part;
    }

    /// <summary>The canvas draws in the order of siblings, so they take the order of their depths.</summary>
    public static void SetDepth(SceneObject? transform, Widget? widget)
    {
        if (transform?.Parent is not { } parent)
        {
            Log.Error($"No {(transform == null ? "transform" : "transform parent")} to set depth:{transform}", widget);
            return;
        }
        var siblings = parent.Children.ToArray();
        Array.Sort(siblings, new CurveSorter());
        for (int i = 0; i < siblings.Length; i++) siblings[i].SiblingIndex = i;
    }

    public static void SetDepthPanel(SceneObject? transform, Panel panel) => SetDepth(transform, null);
}

/// <summary>By depth, and by name from the end of the alphabet.</summary>
public sealed class CurveSorter : IComparer<SceneObject>
{
    public int Compare(SceneObject? a, SceneObject? b)
    {
        int difference = DepthOf(a!) - DepthOf(b!);
        return difference != 0 ? difference : string.CompareOrdinal(b!.Name, a!.Name);
    }

    static int DepthOf(SceneObject target) => target.Get<Panel>()?.Depth ?? target.Get<Widget>()?.Depth ?? 0;
}
