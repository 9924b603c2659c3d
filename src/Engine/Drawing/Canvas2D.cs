using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Glow;

public enum Blend
{
    Normal,

    /// <summary>Adds its light to what lies below.</summary>
    Additive,

    /// <summary>Twice as bright: grey 0.5 is neutral.</summary>
    Tinted,

    /// <summary>Multiplies what lies below, alpha included: cuts a layer to a shape.</summary>
    Mask,
}

/// <summary>
/// The one place through which everything is drawn. Quads and triangles of one texture and blend collect in kept
/// arrays and go out in one call, in the order in which they were given. Local y grows upward.
/// </summary>
public sealed unsafe class Canvas2D : IDisposable
{
    const int MaxVertices = 32768, MaxIndices = MaxVertices * 3 / 2, MostBlurs = 200;

    readonly SKPoint* points, pixels;
    readonly uint* colors;
    readonly ushort* indices;
    // Pinned for good, because the calls take addresses.
    readonly Array[] memory;
    readonly SKPaint[] paints;
    readonly Stack<SKPaint> layerPaints = new(), freeLayerPaints = new();
    readonly Dictionary<(float Radius, Vector2 Low, Vector2 High), SKImageFilter> blurs = [];

    SKCanvas? target;
    GRRecordingContext? device;
    Texture? texture;
    Blend blend;
    int vertexCount, indexCount, openBefore;

    Matrix3x2 transform = Matrix3x2.Identity;
    Vector3 eye;
    Matrix4x4 eyeToPixels = Matrix4x4.Identity, projection = Matrix4x4.Identity;
    // The columns of a flat view that make pixels, for each axis as seen from the eye.
    Vector2 pixelsOfX, pixelsOfY, pixelsOfZ, pixelsOfEye;
    bool isPerspective, isProjected;
    float near;
    // What can be drawn on now, in pixels.
    Vector2 low, high;

    public Canvas2D()
    {
        var pointArray = GC.AllocateArray<SKPoint>(MaxVertices, pinned: true);
        var pixelArray = GC.AllocateArray<SKPoint>(MaxVertices, pinned: true);
        uint[] colorArray = GC.AllocateArray<uint>(MaxVertices, pinned: true);
        ushort[] indexArray = GC.AllocateArray<ushort>(MaxIndices, pinned: true);
        memory = [pointArray, pixelArray, colorArray, indexArray];
        points = (SKPoint*)Unsafe.AsPointer(ref pointArray[0]);
        pixels = (SKPoint*)Unsafe.AsPointer(ref pixelArray[0]);
        colors = (uint*)Unsafe.AsPointer(ref colorArray[0]);
        indices = (ushort*)Unsafe.AsPointer(ref indexArray[0]);
        using var twice = SKColorFilter.CreateColorMatrix([2, 0, 0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 1, 0]);
        // In the order of the blends.
        paints = [new(), new() { BlendMode = SKBlendMode.Plus }, new() { ColorFilter = twice }, new() { BlendMode = SKBlendMode.Modulate }];
        foreach (var paint in paints) paint.Color = SKColors.White;    // the colour of textures that keep only their alpha
    }

    /// <summary>The picture's size in pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>See <see cref="Texture.Image"/>.</summary>
    internal bool IsSmall { get; set; }

    /// <summary>Calls that went to the device since <see cref="Begin"/>.</summary>
    public int CallCount { get; private set; }

    /// <summary>
    /// From local units to pixels, whose y grows downward. Setting it costs nothing: vertices are placed when they are
    /// added. Interface panels set it relative to their root, because world places near 5000 are exact only to a third of a pixel.
    /// </summary>
    public Matrix3x2 Transform
    {
        get => transform;
        set => (transform, isProjected) = (value, false);
    }

    /// <summary>Pixels for one local unit.</summary>
    public float PixelScale
    {
        get
        {
            var m = isProjected ? Near(projection) : transform;
            return MathF.Sqrt(MathF.Abs(m.M11 * m.M22 - m.M12 * m.M21));
        }
    }

    /// <summary>Set once by whoever owns the picture, before anything is drawn on it.</summary>
    public void Begin(SKCanvas target, int width, int height)
    {
        this.target = target;
        device = target.Context;
        openBefore = target.SaveCount;
        (Width, Height) = (width, height);
        Transform = Matrix3x2.Identity;
        CallCount = 0;
        ReadLimits();
    }

    public void End()
    {
        Flush();
        // Whoever failed half way has left a clip or a layer open, and the next picture would lie within it.
        Target.RestoreToCount(openBefore);
        while (layerPaints.TryPop(out var paint)) freeLayerPaints.Push(paint);
        target = null;
        device = null;
        texture = null;
    }

    /// <summary>The sprite stretched over a local rectangle.</summary>
    public void Draw(Sprite sprite, in Rect area, Color color, Blend blend = Blend.Normal) =>
        Quad(sprite.Texture, sprite.Shown(area), sprite.Area, color, blend);

    /// <summary>The sprite with its borders kept at <paramref name="borderScale"/> times their size.</summary>
    public void DrawSliced(Sprite sprite, in Rect area, Color color, float borderScale = 1,
        bool fillCenter = true, Blend blend = Blend.Normal)
    {
        var border = sprite.Border * borderScale;
        // A place smaller than two borders squeezes them alike.
        float fitX = Math.Min(1, area.Width / Math.Max(border.X + border.Z, 1e-6f)),
            fitY = Math.Min(1, area.Height / Math.Max(border.Y + border.W, 1e-6f));
        float fit = Math.Min(fitX, fitY);
        var source = sprite.Area;
        float perX = source.Width / sprite.Size.X, perY = source.Height / sprite.Size.Y;
        ReadOnlySpan<float> x = [area.X, area.X + border.X * fit, area.Right - border.Z * fit, area.Right];
        ReadOnlySpan<float> y = [area.Top, area.Top - border.W * fit, area.Y + border.Y * fit, area.Y];
        ReadOnlySpan<float> u = [source.X, source.X + sprite.Border.X * perX, source.Right - sprite.Border.Z * perX, source.Right];
        ReadOnlySpan<float> v = [source.Y, source.Y + sprite.Border.W * perY, source.Top - sprite.Border.Y * perY, source.Top];
        // A bar is alike all along. A short one shows a part of its middle: squeezed, it would lose its sharpness.
        float spare = border.Y + border.W == 0 ? Math.Max(0, u[2] - u[1] - (x[2] - x[1]) * perX) : 0;
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1 && !fillCenter) continue;
                float width = x[column + 1] - x[column], height = y[row] - y[row + 1], cut = column == 1 ? spare : 0;
                if (width <= 0 || height <= 0) continue;
                Rect place = new(x[column], y[row + 1], width, height);
                Rect pixels = new(u[column] + cut / 2, v[row], u[column + 1] - u[column] - cut, v[row + 1] - v[row]);
                Quad(sprite.Texture, place, pixels, color, blend);
            }
    }

    /// <summary>A plain rectangle.</summary>
    public void Fill(in Rect area, Color color, Blend blend = Blend.Normal) =>
        Quad(Texture.White, area, new Rect(1, 1, 2, 2), color, blend);

    /// <param name="pixels">The part of the texture, from its top left.</param>
    public void Quad(Texture texture, in Rect area, in Rect pixels, Color color, Blend blend = Blend.Normal)
    {
        uint packed = (uint)color.Packed;
        if (packed >> 24 == 0 && blend != Blend.Mask) return;
        if (isProjected)
        {
            ProjectedQuad(texture, area, pixels, packed, blend);
            return;
        }
        // The corners of a parallelogram follow from one of them and two sides.
        var corner = Vector2.Transform(new Vector2(area.X, area.Y), transform);
        var right = new Vector2(transform.M11, transform.M12) * area.Width;
        var up = new Vector2(transform.M21, transform.M22) * area.Height;
        Vector2 least = corner + Vector2.Min(right, default) + Vector2.Min(up, default),
            most = corner + Vector2.Max(right, default) + Vector2.Max(up, default);
        if (least.X < low.X || least.Y < low.Y || most.X > high.X || most.Y > high.Y)
        {
            if (most.X > low.X && most.Y > low.Y && least.X < high.X && least.Y < high.Y)
                CutQuad(texture, corner, right, up, pixels, packed, blend);
            return;
        }
        AddQuad(texture, corner, right, up, pixels, packed, blend);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void AddQuad(Texture texture, Vector2 corner, Vector2 right, Vector2 up, in Rect pixels, uint packed, Blend blend)
    {
        Begin(texture, blend, 4, 6);
        int first = vertexCount;
        var place = (Vector2*)(points + first);
        place[0] = corner;
        place[1] = corner + up;
        place[2] = corner + up + right;
        place[3] = corner + right;
        SetTexels(first, pixels);
        uint* tone = colors + first;
        tone[0] = tone[1] = tone[2] = tone[3] = packed;
        AddQuad(first);
    }

    /// <summary>
    /// Corners, texture points (pixels from the top left) and colours in the order bottom left, top left, top right, bottom right.
    /// </summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> pixels,
        ReadOnlySpan<Color> colors, Blend blend = Blend.Normal)
    {
        Begin(texture, blend, 4, 6);
        int first = vertexCount;
        for (int i = 0; i < 4; i++)
        {
            if (!Place(corners[i], first + i)) return;
            ((Vector2*)this.pixels)[first + i] = pixels[i];
            this.colors[first + i] = (uint)colors[i].Packed;
        }
        AddQuad(first);
    }

    /// <summary>Triangles with texture points in pixels from the top left, and one colour for each point.</summary>
    public void Triangles(
        Texture texture, ReadOnlySpan<Vector2> points, ReadOnlySpan<Vector2> pixels,
        ReadOnlySpan<Color> colors, ReadOnlySpan<int> triangles,
        Blend blend = Blend.Normal)
    {
        if (points.Length > MaxVertices || triangles.Length > MaxIndices)
            throw TooMany(points.Length, triangles.Length);
        Begin(texture, blend, points.Length, triangles.Length);
        int first = vertexCount;
        for (int i = 0; i < points.Length; i++)
        {
            if (!Place(points[i], first + i)) return;
            ((Vector2*)this.pixels)[first + i] = pixels[i];
            this.colors[first + i] = (uint)colors[i].Packed;
        }
        AddTriangles(first, points.Length, triangles);
    }

    /// <summary>Cuts off what lies outside the local rectangle until <see cref="PopClip"/>.</summary>
    public void PushClip(in Rect area)
    {
        Flush();
        var before = Target.TotalMatrix;
        Target.Save();
        Target.Concat(ToPixels(transform));
        Target.ClipRect(new SKRect(area.X, area.Y, area.Right, area.Top));
        Target.SetMatrix(before);
        ReadLimits();
    }

    public void PopClip()
    {
        Flush();
        Target.Restore();
        ReadLimits();
    }

    /// <summary>
    /// What follows is drawn aside and laid down as one picture by <see cref="PopLayer"/>: faded, or blurred by so many pixels.
    /// </summary>
    /// <param name="area">Local; a smaller layer is a cheaper one. None takes the whole picture.</param>
    public void PushLayer(float alpha, float blur = 0, Rect? area = null)
    {
        Flush();
        if (!freeLayerPaints.TryPop(out var paint)) paint = new SKPaint();
        layerPaints.Push(paint);
        paint.Color = new SKColor(0, 0, 0, (byte)(Math.Clamp(alpha, 0, 1) * 255 + 0.5f));
        paint.ImageFilter = blur > 0 ? BlurBy(blur) : null;
        if (area is { } local) Target.SaveLayer(PixelBounds(local, blur * 3 + 1), paint);
        else Target.SaveLayer(paint);
        ReadLimits();
    }

    public void PopLayer()
    {
        Flush();
        Target.Restore();
        freeLayerPaints.Push(layerPaints.Pop());
        ReadLimits();
    }

    /// <summary>The canvas beneath, in pixels, with all that was added before already on it. For pictures that quads cannot draw.</summary>
    public SKCanvas Below()
    {
        Flush();
        return Target;
    }

    public void Dispose()
    {
        foreach (var paint in paints) paint.Dispose();
        foreach (var paint in freeLayerPaints) paint.Dispose();
        ForgetBlurs();
        GC.KeepAlive(memory);
    }

    /// <summary>How a camera sees the world. Triangles with a point behind a perspective camera are left out.</summary>
    /// <param name="eyeToPixels">
    /// For places as seen from the eye: the interface stands so far out that its pixels would be lost in rounding.
    /// </param>
    internal void SetWorld(Vector3 eye, in Matrix4x4 eyeToPixels, bool isPerspective, float near)
    {
        this.eye = eye;
        this.eyeToPixels = eyeToPixels;
        this.isPerspective = isPerspective;
        this.near = near;
        (pixelsOfX, pixelsOfY) = (new(eyeToPixels.M11, eyeToPixels.M12), new(eyeToPixels.M21, eyeToPixels.M22));
        (pixelsOfZ, pixelsOfEye) = (new(eyeToPixels.M31, eyeToPixels.M32), new(eyeToPixels.M41, eyeToPixels.M42));
    }

    /// <summary>What follows stands in this object's own space. Flat things need no more than this.</summary>
    internal void SetObject(in Matrix4x4 objectToWorld)
    {
        if (isPerspective)
        {
            SetSolidObject(objectToWorld);
            return;
        }
        isProjected = false;
        var right = objectToWorld.M11 * pixelsOfX + objectToWorld.M12 * pixelsOfY + objectToWorld.M13 * pixelsOfZ;
        var up = objectToWorld.M21 * pixelsOfX + objectToWorld.M22 * pixelsOfY + objectToWorld.M23 * pixelsOfZ;
        var middle = (objectToWorld.M41 - eye.X) * pixelsOfX + (objectToWorld.M42 - eye.Y) * pixelsOfY
            + (objectToWorld.M43 - eye.Z) * pixelsOfZ + pixelsOfEye;
        transform = new(right.X, right.Y, up.X, up.Y, middle.X, middle.Y);
    }

    /// <summary>The same for points with depth.</summary>
    internal void SetSolidObject(in Matrix4x4 objectToWorld)
    {
        var seen = objectToWorld;
        seen.Translation -= eye;
        projection = seen * eyeToPixels;
        isProjected = isPerspective;
        transform = new(projection.M11, projection.M12, projection.M21, projection.M22, projection.M41, projection.M42);
    }

    /// <summary>Smaller units inside the present object.</summary>
    internal void ScaleObject(float scale)
    {
        projection = Matrix4x4.CreateScale(scale) * projection;
        transform = Matrix3x2.CreateScale(scale) * transform;
    }

    /// <summary>For points with depth, after <see cref="SetSolidObject"/>.</summary>
    internal void Triangles(
        Texture texture, ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> pixels, ReadOnlySpan<Color> colors,
        Color tint, ReadOnlySpan<int> triangles,
        Blend blend)
    {
        if (points.Length > MaxVertices || triangles.Length > MaxIndices) throw TooMany(points.Length, triangles.Length);
        Begin(texture, blend, points.Length, triangles.Length);
        int first = vertexCount;
        uint plain = (uint)tint.Packed;
        Span<bool> isBehind = stackalloc bool[points.Length];
        bool isWhole = true;
        for (int i = 0; i < points.Length; i++)
        {
            var place = Vector4.Transform(new Vector4(points[i], 1), projection);
            isBehind[i] = isProjected && place.W <= near;
            isWhole &= !isBehind[i];
            this.points[first + i] = isBehind[i] ? default : isProjected ? new(place.X / place.W, place.Y / place.W)
                : new(place.X, place.Y);
            ((Vector2*)this.pixels)[first + i] = pixels.IsEmpty ? default : pixels[i];
            this.colors[first + i] = colors.IsEmpty ? plain : (uint)(colors[i] * tint).Packed;
        }
        if (isWhole)
        {
            AddTriangles(first, points.Length, triangles);
            return;
        }
        for (int i = 0; i + 2 < triangles.Length; i += 3)
            if (!isBehind[triangles[i]] && !isBehind[triangles[i + 1]] && !isBehind[triangles[i + 2]])
                AddTriangles(first, 0, triangles.Slice(i, 3));
        vertexCount += points.Length;
    }

    /// <summary>
    /// For what faces a perspective camera wherever it stands: from here on places are pixels, and the answer finds them for
    /// the present object. None for a flat view, which stays as it is.
    /// </summary>
    internal Perspective? FlattenView()
    {
        if (!isProjected) return null;
        var view = new Perspective(projection, near);
        projection = Matrix4x4.Identity;
        transform = Matrix3x2.Identity;
        isProjected = false;
        return view;
    }

    /// <summary>For letters, which come by the thousand: one quad with ready colours for its corners.</summary>
    internal void Glyph(Texture texture, Vector2* corners, in Rect pixels, uint* tones)
    {
        Begin(texture, Blend.Normal, 4, 6);
        int first = vertexCount;
        for (int i = 0; i < 4; i++)
            if (!Place(corners[i], first + i)) return;
        SetTexels(first, pixels);
        uint* tone = colors + first;
        (tone[0], tone[1], tone[2], tone[3]) = (tones[0], tones[1], tones[2], tones[3]);
        AddQuad(first);
    }

    SKCanvas Target => target ?? throw new InvalidOperationException("Nothing can be drawn outside of a picture.");

    void Begin(Texture wanted, Blend wantedBlend, int newVertices, int newIndices)
    {
        if (wanted == texture && wantedBlend == blend && vertexCount + newVertices <= MaxVertices && indexCount + newIndices <= MaxIndices)
            return;
        Flush();
        (texture, blend) = (wanted, wantedBlend);
    }

    void Flush()
    {
        if (vertexCount == 0) return;
        var paint = paints[(int)blend];
        paint.Shader = texture!.Shader(device, IsSmall);
        // In memory, colours double the work for each pixel.
        bool isPlain = device == null && new ReadOnlySpan<uint>(colors, vertexCount).IndexOfAnyExcept(uint.MaxValue) < 0;
        SnapPoints();
        VertexCalls.Draw(Target, paint, points, pixels, isPlain ? null : colors, vertexCount, indices, indexCount);
        vertexCount = indexCount = 0;
        CallCount++;
    }

    // Neighbours reach their common edge by different sums. Where it runs through the middle of pixels, the last digit
    // would decide whether both draw them or neither: a hairline.
    void SnapPoints()
    {
        const float StepsInPixel = 32;
        float* numbers = (float*)points;
        int i = 0, count = vertexCount * 2;
        for (; i <= count - Vector<float>.Count; i += Vector<float>.Count)
            Vector.Store(Vector.Round(Vector.Load(numbers + i) * StepsInPixel) * (1 / StepsInPixel), numbers + i);
        for (; i < count; i++) numbers[i] = MathF.Round(numbers[i] * StepsInPixel) / StepsInPixel;
    }

    void ReadLimits()
    {
        var limits = Target.DeviceClipBounds;
        low = new(limits.Left, limits.Top);
        high = new(limits.Right, limits.Bottom);
    }

    // Software OpenGL distorts the picture of a large triangle that it cuts at the edge, so no quad is left to it.
    void CutQuad(Texture texture, Vector2 corner, Vector2 right, Vector2 up, in Rect pixels, uint packed, Blend blend)
    {
        if (right.Y == 0 && up.X == 0)
        {
            // It stands upright, as most do, and stays a quad.
            var (left, width) = Shown(corner.X, right.X, low.X, high.X);
            var (foot, height) = Shown(corner.Y, up.Y, low.Y, high.Y);
            AddQuad(texture, corner + right * left + up * foot, right * width, up * height,
                new(pixels.X + pixels.Width * left, pixels.Top - pixels.Height * (foot + height), pixels.Width * width, pixels.Height * height),
                packed, blend);
            return;
        }
        // Places, and after them points of the texture. Each of the four sides adds a corner at most.
        Span<Vector4> shape = stackalloc Vector4[8], cut = stackalloc Vector4[8];
        shape[0] = new(corner, pixels.X, pixels.Top);
        shape[1] = new(corner + up, pixels.X, pixels.Y);
        shape[2] = new(corner + up + right, pixels.Right, pixels.Y);
        shape[3] = new(corner + right, pixels.Right, pixels.Top);
        int count = 4;
        for (int side = 0; side < 4 && count > 0; side++)
        {
            int kept = 0;
            var before = shape[count - 1];
            float inBefore = Inside(before, side);
            for (int i = 0; i < count; i++)
            {
                var next = shape[i];
                float inNext = Inside(next, side);
                if (inBefore < 0 != inNext < 0) cut[kept++] = Vector4.Lerp(before, next, inBefore / (inBefore - inNext));
                if (inNext >= 0) cut[kept++] = next;
                (before, inBefore) = (next, inNext);
            }
            count = kept;
            var free = shape;
            shape = cut;
            cut = free;
        }
        if (count < 3) return;
        Begin(texture, blend, count, (count - 2) * 3);
        for (int i = 0; i < count; i++)
        {
            points[vertexCount + i] = new(shape[i].X, shape[i].Y);
            this.pixels[vertexCount + i] = new(shape[i].Z, shape[i].W);
            colors[vertexCount + i] = packed;
        }
        for (int i = 2; i < count; i++)
        {
            indices[indexCount++] = (ushort)vertexCount;
            indices[indexCount++] = (ushort)(vertexCount + i - 1);
            indices[indexCount++] = (ushort)(vertexCount + i);
        }
        vertexCount += count;
    }

    // Where the part within the limits begins on the way from a corner, and how long it is, both as shares of the way.
    static (float Start, float Length) Shown(float from, float way, float low, float high)
    {
        float a = (low - from) / way, b = (high - from) / way, start = Math.Max(0, Math.Min(a, b));
        return (start, Math.Min(1, Math.Max(a, b)) - start);
    }

    float Inside(Vector4 point, int side) => side switch
    {
        0 => point.X - low.X,
        1 => high.X - point.X,
        2 => point.Y - low.Y,
        _ => high.Y - point.Y,
    };

    // Triangles stretch their picture evenly, which slanted surfaces in the distance must not: these are laid with tiles.
    // Tiles that reach behind the near distance are left out.
    void ProjectedQuad(Texture texture, in Rect area, in Rect pixels, uint packed, Blend blend)
    {
        float a = DistanceAt(area.X, area.Y), b = DistanceAt(area.X, area.Top), c = DistanceAt(area.Right, area.Top),
            d = DistanceAt(area.Right, area.Y);
        float least = Math.Min(Math.Min(a, b), Math.Min(c, d)), most = Math.Max(Math.Max(a, b), Math.Max(c, d));
        if (most <= near) return;
        int tiles = most - least < least * 0.02f ? 1 : 16;
        Begin(texture, blend, (tiles + 1) * (tiles + 1), tiles * tiles * 6);
        int first = vertexCount;
        Span<bool> isSeen = stackalloc bool[(tiles + 1) * (tiles + 1)];
        for (int row = 0, at = 0; row <= tiles; row++)
            for (int column = 0; column <= tiles; column++, at++)
            {
                float x = (float)column / tiles, y = (float)row / tiles;
                isSeen[at] = Project(area.X + area.Width * x, area.Y + area.Height * y, first + at);
                this.pixels[first + at] = new(pixels.X + pixels.Width * x, pixels.Top - pixels.Height * y);
                colors[first + at] = packed;
            }
        for (int row = 0; row < tiles; row++)
            for (int column = 0; column < tiles; column++)
            {
                int low = row * (tiles + 1) + column, high = low + tiles + 1;
                if (!isSeen[low] || !isSeen[low + 1] || !isSeen[high] || !isSeen[high + 1]) continue;
                ushort* index = indices + indexCount;
                index[0] = index[3] = (ushort)(first + low);
                index[1] = (ushort)(first + high);
                index[2] = index[4] = (ushort)(first + high + 1);
                index[5] = (ushort)(first + low + 1);
                indexCount += 6;
            }
        vertexCount += (tiles + 1) * (tiles + 1);
    }

    float DistanceAt(float x, float y) => x * projection.M14 + y * projection.M24 + projection.M44;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void SetTexels(int first, in Rect area)
    {
        var texel = (Vector2*)(pixels + first);
        texel[0] = new(area.X, area.Top);
        texel[1] = new(area.X, area.Y);
        texel[2] = new(area.Right, area.Y);
        texel[3] = new(area.Right, area.Top);
    }

    void AddQuad(int first)
    {
        ushort* index = indices + indexCount;
        index[0] = index[3] = (ushort)first;
        index[1] = (ushort)(first + 1);
        index[2] = index[4] = (ushort)(first + 2);
        index[5] = (ushort)(first + 3);
        indexCount += 6;
        vertexCount += 4;
    }

    void AddTriangles(int first, int count, ReadOnlySpan<int> triangles)
    {
        for (int i = 0; i < triangles.Length; i++) indices[indexCount++] = (ushort)(first + triangles[i]);
        vertexCount += count;
    }

    static ArgumentException TooMany(int points, int indices) =>
        new($"{points} points and {indices / 3} triangles are too many for one call: draw them in parts.");

    bool Place(Vector2 point, int vertex)
    {
        if (isProjected) return Project(point.X, point.Y, vertex);
        ((Vector2*)points)[vertex] = Vector2.Transform(point, transform);
        return true;
    }

    bool Project(float x, float y, int vertex)
    {
        var place = Vector4.Transform(new Vector4(x, y, 0, 1), projection);
        if (place.W <= near) return false;
        points[vertex] = new(place.X / place.W, place.Y / place.W);
        return true;
    }

    void ForgetBlurs()
    {
        foreach (var filter in blurs.Values) filter.Dispose();
        blurs.Clear();
    }

    SKImageFilter BlurBy(float radius)
    {
        // A tween over the radius would fill the map; steps of a fifth of a pixel cannot be told apart.
        radius = Math.Max(MathF.Round(radius * 5) / 5, 0.2f);
        if (!blurs.TryGetValue((radius, low, high), out var filter))
        {
            // A window that is dragged larger leaves some at each size.
            if (blurs.Count == MostBlurs) ForgetBlurs();
            // Beyond the picture's edge its last pixels go on, or nothing would mix in and darken it.
            blurs[(radius, low, high)] = filter =
                SKImageFilter.CreateBlur(radius, radius, SKShaderTileMode.Clamp, null, new SKRect(low.X, low.Y, high.X, high.Y));
        }
        return filter;
    }

    SKRect PixelBounds(in Rect area, float margin)
    {
        var m = isProjected ? Near(projection) : transform;
        Vector2 a = Vector2.Transform(new(area.X, area.Y), m), b = Vector2.Transform(new(area.X, area.Top), m);
        Vector2 c = Vector2.Transform(new(area.Right, area.Top), m), d = Vector2.Transform(new(area.Right, area.Y), m);
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(min.X - margin, min.Y - margin, max.X + margin, max.Y + margin);
    }

    // How a projection looks round the object's own centre.
    static Matrix3x2 Near(in Matrix4x4 m)
    {
        float w = Math.Max(m.M44, 1e-4f), x = m.M41 / w, y = m.M42 / w;
        return new((m.M11 - x * m.M14) / w, (m.M12 - y * m.M14) / w, (m.M21 - x * m.M24) / w, (m.M22 - y * m.M24) / w, x, y);
    }

    static SKMatrix ToPixels(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
