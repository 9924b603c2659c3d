using System.Numerics;

namespace Glow;

/// <summary>One run's immediate-mode controls: what this pass has drawn, and which of them hold the pointer.</summary>
sealed class GuiPass : IPointerLayer, ITextTarget
{
    readonly List<Item> items = [];
    readonly List<TextLayout> layouts = [];
    readonly List<Rect> controls = [];
    readonly List<(Vector2 Origin, Rect Clip)> groups = [];
    readonly List<Line> lines = [];
    readonly Dictionary<int, LineMemory> memories = [];
    int count, pressed = -1, clicked = -1, focused = -1, lineNumber;
    PointerButton button;
    float wheel;
    string typed = "";
    int erased;
    Vector2 origin;
    Rect clip;
    TextStyle? fieldText;

    public GuiPass()
    {
        var host = Host.Current;
        host.Steps.Add(FrameStep.ImmediateGui, Begin);
        host.Pointer.Immediate = this;
        SceneView.Current.Overlay += Draw;
    }

    public GuiSkin Skin { get; set; } = new();
    public bool Enabled { get; set; } = true;
    public Color BackgroundColor { get; set; } = Color.White;
    public float Scale { get; set; } = 1;
    public int ClickedButton { get; private set; }

    void Begin()
    {
        controls.Clear();
        groups.Clear();
        lines.Clear();
        (count, lineNumber, origin, clip) = (0, 0, default, Everything);
        (Enabled, BackgroundColor, Scale) = (true, Color.White, 1);
    }

    static Rect Everything => new(0, 0, Screen.Width, Screen.Height);

    public void Show(Rect place, string text, GuiStyle? style, Sprite? picture = null, bool held = false)
    {
        if (items.Count == count) items.Add(new());
        if (layouts.Count == count) layouts.Add(new());
        var background = style == null ? Color.Clear : (held ? style.PressedBackground : style.Background) * BackgroundColor;
        items[count++] = new(Placed(place), clip, Scale, text, style, picture, background, Enabled ? 1 : 0.5f);
    }

    public bool Button(Rect place, string text, GuiStyle? style, Sprite? picture = null)
    {
        int id = Control(place, out bool wasClicked);
        if (style != null || picture != null) Show(place, text, style, picture, pressed == id);
        return wasClicked;
    }

    public bool Toggle(Rect place, bool value, string text, GuiStyle style)
    {
        Control(place, out bool wasClicked);
        Show(place, text, style);
        float side = Math.Min(22, place.Height);
        Rect box = new(place.X, place.Y + (place.Height - side) / 2, side, side);
        Show(box, "", Skin.TextField);
        if (value != wasClicked) Show(new(box.X + 5, box.Y + 5, side - 10, side - 10), "", Skin.Selected);
        return value != wasClicked;
    }

    public string TextField(Rect place, string text, int maxLength)
    {
        int id = Control(place, out bool wasClicked);
        if (wasClicked)
        {
            focused = id;
            Host.Current.Keys.TextTarget = this;
            Host.Current.Platform.StartTextInput(default);
        }
        bool active = focused == id && Host.Current.Keys.TextTarget == this;
        if (active && (typed != "" || erased > 0))
        {
            text = text[..Math.Max(0, text.Length - erased)] + typed;
            if (maxLength > 0 && text.Length > maxLength) text = text[..maxLength];
            (typed, erased) = ("", 0);
        }
        Show(place, text, Skin.TextField, held: active);
        if (!active || Clock.Real % 1 > TextInput.CaretSeconds) return text;
        float end = TextLayout.Measure(text, fieldText ??= Skin.TextField.Text).X + Skin.TextField.Padding.X;
        Show(new(place.X + Math.Min(end + 1, place.Width - 4), place.Y + 5, 2, place.Height - 10), "", Skin.Button);
        return text;
    }

    public Vector2 BeginScroll(Rect view, Vector2 position, Rect content)
    {
        var seen = Placed(view);
        if (wheel != 0 && seen.Contains(FromTop(Pointer.Position)))
        {
            position.Y -= wheel * 600;
            wheel = 0;
        }
        Vector2 spare = Vector2.Max(content.Size - view.Size, default);
        position = Vector2.Clamp(position, default, spare);
        BeginGroup(view, new Vector2(view.X, view.Y) - position - new Vector2(content.X, content.Y));
        return position;
    }

    public void BeginArea(Rect place)
    {
        BeginGroup(place, new(place.X, place.Y));
        BeginLine(false, new(0, 0, place.Width, place.Height));
    }

    public void EndArea()
    {
        EndLine();
        EndGroup();
    }

    public void EndGroup()
    {
        if (groups.Count == 0) throw new InvalidOperationException("This ends a group that was never begun.");
        (origin, clip) = groups[^1];
        groups.RemoveAt(groups.Count - 1);
    }

    public void BeginLine(bool across) => BeginLine(across, lines.Count > 0 ? FreeRoom(lines[^1]) : new(0, 0, Screen.Width / Scale, Screen.Height / Scale));

    public void EndLine()
    {
        var line = lines[^1];
        lines.RemoveAt(lines.Count - 1);
        var memory = memories[line.Number];
        (memory.Fixed, memory.Flexible) = (line.Used, line.Flexible);
        memories[line.Number] = memory;
        if (lines.Count > 0) Next(line.Across ? new(line.Used, line.Thick) : new(line.Thick, line.Used));
    }

    /// <summary>The next place in the present row or column.</summary>
    public Rect Next(Vector2 size)
    {
        if (lines.Count == 0) BeginLine(false);
        var line = lines[^1];
        var room = FreeRoom(line);
        const float Gap = 4;
        line.At += (line.Across ? size.X : size.Y) + Gap;
        line.Used += (line.Across ? size.X : size.Y) + Gap;
        line.Thick = Math.Max(line.Thick, line.Across ? size.Y : size.X);
        lines[^1] = line;
        return new(room.X, room.Y, size.X, size.Y);
    }

    // How much is free shows only at a line's end, so this goes by the pass before.
    public void Flex()
    {
        if (lines.Count == 0) return;
        var line = lines[^1];
        var memory = memories[line.Number];
        line.Flexible++;
        line.At += Math.Max(0, ((line.Across ? line.Room.Width : line.Room.Height) - memory.Fixed) / Math.Max(memory.Flexible, 1));
        lines[^1] = line;
    }

    public Rect Place(string text, GuiStyle style, float width = 0, float height = 0)
    {
        var size = TextLayout.Measure(text == "" ? " " : text, style.Text) + 2 * style.Padding;
        return Next(new(width > 0 ? width : MathF.Ceiling(size.X), height > 0 ? height : MathF.Ceiling(size.Y)));
    }

    void BeginLine(bool across, Rect room)
    {
        int number = lineNumber++;
        memories.TryAdd(number, default);
        lines.Add(new Line { Number = number, Across = across, Room = room });
    }

    static Rect FreeRoom(in Line line) => line.Across
        ? new(line.Room.X + line.At, line.Room.Y, line.Room.Width - line.At, line.Room.Height)
        : new(line.Room.X, line.Room.Y + line.At, line.Room.Width, line.Room.Height - line.At);

    void BeginGroup(Rect place, Vector2 newOrigin)
    {
        var cut = Placed(place);
        groups.Add((origin, clip));
        clip = Rect.Between(
            Vector2.Max(new(cut.X, cut.Y), new(clip.X, clip.Y)),
            Vector2.Max(Vector2.Min(new(cut.Right, cut.Top), new(clip.Right, clip.Top)), new(cut.X, cut.Y)));
        origin += newOrigin;
    }

    Rect Placed(in Rect place) => new((place.X + origin.X) * Scale, (place.Y + origin.Y) * Scale, place.Width * Scale, place.Height * Scale);

    /// <summary>Controls are known by their number, so code that calls them in turn finds them again in the next pass.</summary>
    int Control(Rect place, out bool wasClicked)
    {
        int id = controls.Count;
        var whole = Placed(place);
        Vector2 low = Vector2.Max(new(whole.X, whole.Y), new(clip.X, clip.Y)), high = Vector2.Min(new(whole.Right, whole.Top), new(clip.Right, clip.Top));
        controls.Add(Enabled && low.X < high.X && low.Y < high.Y ? Rect.Between(low, high) : default);
        wasClicked = clicked == id;
        if (!wasClicked) return id;
        clicked = -1;
        ClickedButton = button == PointerButton.Right ? 1 : 0;
        return id;
    }

    static Vector2 FromTop(Vector2 point) => new(point.X, Screen.Height - point.Y);

    void Draw(Canvas2D canvas)
    {
        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            // Sprites and texts are drawn with y upward.
            var upright = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, item.Place.Top);
            Rect area = new(item.Place.X, 0, item.Place.Width, item.Place.Height);
            bool isCut = item.Clip != Everything;
            canvas.Transform = Matrix3x2.Identity;
            if (isCut) canvas.PushClip(item.Clip);
            canvas.Transform = upright;
            var background = item.Background.WithAlpha(item.Background.A * item.Alpha);
            if (item.Style?.Picture is { } frame) canvas.DrawSliced(frame, area, Color.White.WithAlpha(item.Alpha), item.Scale);
            else if (background.A > 0) canvas.Fill(area, background);
            if (item.Picture != null) canvas.Draw(item.Picture, Inside(area, item), Color.White.WithAlpha(item.Alpha));
            if (item.Text != "" && item.Style is { } style)
            {
                var room = item.Place.Size / item.Scale - 2 * style.Padding;
                layouts[i].Update(item.Text, style.Text, room, TextOverflow.Shrink, style.WordWrap ? 0 : 1);
                float down = (room.Y - layouts[i].Size.Y) / 2 + style.Padding.Y;
                canvas.Transform = Matrix3x2.CreateScale(item.Scale) * Matrix3x2.CreateTranslation(item.Place.X, 0) * upright;
                layouts[i].Draw(canvas, new(style.Padding.X, item.Place.Height / item.Scale - down), Color.White.WithAlpha(item.Alpha));
            }
            if (isCut) canvas.PopClip();
        }
    }

    // A picture on a button keeps its proportions and leaves a rim.
    static Rect Inside(in Rect area, in Item item)
    {
        if (item.Style == null) return area;
        Vector2 size = item.Picture!.Size, room = area.Size - new Vector2(8 * item.Scale);
        return Rect.Around(area.Center, size * Math.Min(room.X / size.X, room.Y / size.Y));
    }

    object? IPointerLayer.TargetAt(Vector2 point)
    {
        var place = FromTop(point);
        for (int i = controls.Count - 1; i >= 0; i--)
            if (controls[i].Contains(place)) return this;
        return null;
    }

    void IPointerLayer.Hover(object? target) { }

    void IPointerLayer.Press(object target, PointerButton button)
    {
        pressed = Under(Pointer.Position);
        this.button = button;
        if (focused == pressed || Host.Current.Keys.TextTarget != this) return;
        focused = -1;
        Host.Current.Keys.TextTarget = null;
        Host.Current.Platform.StopTextInput();
    }

    void IPointerLayer.Drag(object target, PointerButton button, Vector2 delta) { }

    void IPointerLayer.Release(object target, PointerButton button, object? over)
    {
        if (pressed >= 0 && Under(Pointer.Position) == pressed) clicked = pressed;
        pressed = -1;
    }

    void IPointerLayer.Wheel(object target, float amount) => wheel += amount;

    void ITextTarget.Take(in InputEvent input)
    {
        if (input.Kind == InputKind.Text) typed += input.Text;
        else if (input.Kind == InputKind.KeyDown && input.Key == Key.Backspace)
        {
            if (typed != "") typed = typed[..^1];
            else erased++;
        }
    }

    // The last one drawn lies on top.
    int Under(Vector2 point)
    {
        var place = FromTop(point);
        for (int i = controls.Count - 1; i >= 0; i--)
            if (controls[i].Contains(place)) return i;
        return -1;
    }

    readonly record struct Item(Rect Place, Rect Clip, float Scale, string Text, GuiStyle? Style, Sprite? Picture, Color Background, float Alpha);

    struct Line
    {
        public int Number, Flexible;
        public bool Across;
        public Rect Room;
        public float At, Used, Thick;
    }

    struct LineMemory
    {
        public float Fixed;
        public int Flexible;
    }
}
