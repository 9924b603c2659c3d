using System.Globalization;
using System.Numerics;
using ContentTool.Art;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A place as a picture for whoever draws it, with signs where the game will put its own things.</summary>
sealed class PlacePreview(ComposedPlace place, IReadOnlyDictionary<string, string> options)
{
    public const string Help = """
        place  NUMBER OUT.png [--won 0,4,all] [--on SWITCH,SWITCH] [--view all|upright|LEFT,TOP,RIGHT,BOTTOM] [--scale 0.5]
                              [--time SECONDS] [--marks on|off|grid]            draws a place, once for each number of won levels
        """;

    const int Gap = 12, GridStep = 100;

    static readonly SKColor edge = new(0x2E, 0x16, 0x60), done = new(0x7E, 0x4C, 0xC8),
        current = new(0xF2, 0x3E, 0x8E), locked = new(0x7A, 0x6E, 0xA2);

    readonly SKFont font = new(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "Roboto-Black.ttf")));

    Landscape Landscape => place.Landscape;

    public void Draw(string output)
    {
        var view = Option("view", "all") switch
        {
            "all" => Landscape.Area,
            "upright" => Landscape.Area with { X = 0, Width = 720 },
            var sides => sides.Split(',').Select(Number).ToArray() is [var left, var top, var right, var bottom]
                ? Rect.Between(new(left, top), new(right, bottom))
                : throw new FormatException($"'{sides}' is no view."),
        };
        float scale = Number(Option("scale", "1"));
        float[] wins = [.. Option("won", "all").Split(',').Select(word => word == "all" ? place.LevelCount : Number(word))];
        int width = (int)(view.Width * scale), height = (int)(view.Height * scale);
        using var sheet = Drawing.Empty(new(wins.Length * (width + Gap) - Gap, height));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(edge);
        foreach (var (i, won) in wins.Index())
        {
            using var picture = place.Paint(view, scale, place.Channels(won, Option("on", "").Split(',')), Number(Option("time", "0")));
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(i * (width + Gap), 0);
            canvas.ClipRect(picture.Info.Rect);
            canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            canvas.Scale(scale);
            canvas.Translate(-view.X, -view.Y);
            if (Option("marks", "on") == "grid") DrawGrid(canvas, view);
            if (Option("marks", "on") != "off") DrawMarks(canvas, (int)won);
        }
        using var file = File.Create(output);
        sheet.PeekPixels().Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
        PrintCost();
    }

    void DrawMarks(SKCanvas canvas, int won)
    {
        foreach (var (name, at) in Landscape.Anchors)
            if (name.StartsWith("level", StringComparison.Ordinal))
            {
                int number = int.Parse(name["level".Length..]);
                Oval(canvas, at, new(46, 36), number <= won ? done : number == won + 1 ? current : locked);
                Label(canvas, $"{number}", at.Down(12), 36);
            }
            else if (!name.StartsWith("healed", StringComparison.Ordinal))
            {
                Vector2 radii = name.StartsWith("slot", StringComparison.Ordinal) ? new(90, 60)
                    : name is "next" or "previous" ? new(56, 40) : new(26, 20);
                Oval(canvas, at, radii, edge.WithAlpha(50));
                Label(canvas, name, at.Down(5), 15);
            }
    }

    void DrawGrid(SKCanvas canvas, Rect view)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(70) };
        for (float x = MathF.Ceiling(view.X / GridStep) * GridStep; x < view.Right; x += GridStep)
        {
            canvas.DrawRect(x, view.Y, 1.5f, view.Height, paint);
            Label(canvas, $"{x + 0}", new(x, view.Y + 22), 20);
        }
        for (float y = MathF.Ceiling(view.Y / GridStep) * GridStep; y < view.Top; y += GridStep)
        {
            canvas.DrawRect(view.X, y, view.Width, 1.5f, paint);
            Label(canvas, $"{y + 0}", new(view.X + 28, y + 7), 20);
        }
    }

    static void Oval(SKCanvas canvas, Vector2 at, Vector2 radii, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = 3 };
        canvas.DrawOval(at.X, at.Y, radii.X, radii.Y, paint);
        paint.IsStroke = true;
        paint.Color = new SKColor(0xFF, 0xF3, 0xA0);
        canvas.DrawOval(at.X, at.Y, radii.X, radii.Y, paint);
    }

    void Label(SKCanvas canvas, string text, Vector2 at, float size)
    {
        font.Size = size;
        using var paint = new SKPaint { IsAntialias = true, Color = edge, IsStroke = true, StrokeWidth = size / 5 };
        canvas.DrawText(text, at, SKTextAlign.Center, font, paint);
        paint.IsStroke = false;
        paint.Color = SKColors.White;
        canvas.DrawText(text, at, SKTextAlign.Center, font, paint);
    }

    // Of the upright screens from top to bottom, the one whose pixels are covered most often.
    void PrintCost()
    {
        var area = Landscape.Area;
        var (layers, top) = Enumerable.Range(0, (int)(area.Height - 1280) / GridStep + 1).Select(step => area.Y + step * GridStep)
            .Select(y => (Layers: LayersIn(new SKRect(0, y, 720, y + 1280)), y)).Max();
        var page = place.Page;
        Console.WriteLine($"{Landscape.Stamps.Length} stamps; a page of {page.Pixels.ByteCount / 1e6:0} MB at density {page.Density}; "
            + $"{layers:0.0} layers deep from y {top} down");
    }

    float LayersIn(SKRect screen) => Landscape.Stamps.Index().Sum(entry =>
    {
        var (stamp, box) = (entry.Item, Landscape.Pieces[entry.Item.Healed.Piece].Box);
        if (stamp.Movement.Kind == MovementKind.Burst) return 0;
        if (stamp.Corners.Count > 0) box = Landscape.Reaches[entry.Index];
        else box = Rect.Around(stamp.At + box.Center * stamp.Size, box.Size * Vector2.Abs(stamp.Size));
        var seen = SKRect.Intersect(SKRect.Create(box.X, box.Y, box.Width, box.Height), screen);
        return seen.Width * seen.Height / (screen.Width * screen.Height);
    });

    string Option(string name, string otherwise) => options.GetValueOrDefault(name, otherwise);
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
