using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glow;

/// <summary>
/// The drawing library's own calls for vertices. Its managed form makes an object with a finalizer for each call,
/// which a resting scene would throw away sixty times a second.
/// </summary>
static unsafe partial class VertexCalls
{
    const string Library = "libSkiaSharp";

    public static void Draw(SKCanvas canvas, SKPaint paint, SKPoint* points, SKPoint* pixels,
        uint* colors, int count, ushort* indices, int indexCount)
    {
        nint vertices = Make(0, count, points, pixels, colors, indexCount, indices);
        DrawVertices(canvas.Handle, vertices, (int)SKBlendMode.Modulate, paint.Handle);
        Free(vertices);
    }

    [LibraryImport(Library, EntryPoint = "sk_vertices_make_copy")]
    private static partial nint Make(int mode, int count, SKPoint* points, SKPoint* pixels, uint* colors, int indexCount, ushort* indices);

    [LibraryImport(Library, EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, int blend, nint paint);

    [LibraryImport(Library, EntryPoint = "sk_vertices_unref")]
    private static partial void Free(nint vertices);
}
