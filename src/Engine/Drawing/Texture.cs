using SkiaSharp;

namespace Glow;

public enum TextureWrap { Clamp, Repeat }

/// <summary>
/// A picture for drawing. Pixels are counted from the bottom left, as everywhere in the engine but in atlas files.
/// </summary>
public sealed class Texture : IDisposable
{
    readonly Loader? load;
    SKBitmap? bitmap;
    SKImage? source;
    IntPtr device, surfaceDevice;
    bool isHalved, wasSentWhole, isKept;
    SKRectI changed;

    /// <summary>An empty, transparent picture to write to.</summary>
    /// <param name="isWhite">All that is written is white, so only its alpha is kept: a quarter of the memory.</param>
    public Texture(int width, int height, bool isWhite = false)
    {
        (Width, Height) = (width, height);
        bitmap = new SKBitmap(new SKImageInfo(width, height, isWhite ? SKColorType.Alpha8 : SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        Change(SKRectI.Create(width, height));
    }

    /// <summary>A picture that is loaded when it is first drawn or read.</summary>
    internal Texture(int width, int height, Loader load)
    {
        Width = width;
        Height = height;
        this.load = load;
    }

    public Texture(SKImage image)
    {
        Width = image.Width;
        Height = image.Height;
        source = image;
    }

    /// <param name="halved">At half its width and height: a quarter of the memory, and as sharp on a small window.</param>
    internal delegate SKImage Loader(bool halved);

    /// <summary>Reads PNG, JPEG or WebP; null when the bytes are none of these.</summary>
    public static Texture? FromBytes(ReadOnlySpan<byte> bytes)
    {
        var data = SKData.CreateCopy(bytes);
        using var image = SKImage.FromEncodedData(data);
        return image == null ? null : new Texture(image.Width, image.Height, _ => SKImage.FromEncodedData(data));
    }

    /// <summary>One white pixel: the picture of plain colours.</summary>
    public static Texture White => Host.Current.State<WhiteOfRun>().Picture;

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }

    public TextureWrap Wrap { get; set { if (field != value) { field = value; DropShader(); } } }

    /// <summary>
    /// Pictures drawn much smaller than they are need the smaller copies; pictures that change every frame are better without.
    /// </summary>
    public bool Mipmaps { get; set; } = true;

    public Color GetPixel(int x, int y)
    {
        var c = Pixels().GetPixel(x, Height - 1 - y);
        return new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
    }

    /// <summary>Shows with the next picture; however many pixels change, they are sent to the device once.</summary>
    public void SetPixel(int x, int y, Color color)
    {
        y = Height - 1 - y;
        Pixels().SetPixel(x, y, color.Packed);
        Change(SKRectI.Create(x, y, 1, 1));
    }

    public void Fill(Color color)
    {
        Pixels().Erase(color.Packed);
        Change(SKRectI.Create(Width, Height));
    }

    /// <summary>Draws into the pixels with the top left as origin.</summary>
    public void Paint(Action<SKCanvas> draw) => Paint(SKRectI.Create(Width, Height), draw);

    /// <summary>Only this part is sent to the device again.</summary>
    public void Paint(SKRectI area, Action<SKCanvas> draw)
    {
        using var canvas = new SKCanvas(Pixels());
        canvas.ClipRect(area);
        draw(canvas);
        Change(area);
    }

    /// <summary>The picture as a file's bytes.</summary>
    public byte[] ToPng()
    {
        using SKImage copy = SKImage.FromBitmap(Pixels());
        using var data = copy.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Dispose()
    {
        OnDevice.Dispose();
        bitmap?.Dispose();
        source?.Dispose();
    }

    internal DevicePicture OnDevice { get; } = new();

    /// <summary>All that lies on it has two pixels for each unit of the interface, and it can be halved.</summary>
    internal bool IsFine { get; set; }

    /// <summary>Loads the picture on a worker, and answers whether it is there.</summary>
    internal Func<bool>? Fetch { get; set; }

    /// <summary>Drawn, or wanted soon, since somebody last set this to false.</summary>
    internal bool IsWanted { get; set; }

    /// <summary>It was sent for a large window, and has last been drawn in a small one.</summary>
    internal bool IsLargerThanNeeded { get; private set; }
    internal bool IsLoaded => OnDevice.Image != null || source != null || bitmap != null;

    /// <summary>Gives the memory of a picture back that can be loaded again.</summary>
    internal void Unload()
    {
        if (load != null && bitmap == null) DropPicture();
        IsLargerThanNeeded = false;
    }

    /// <summary>A canvas over the picture, emptied, on the device that shows it.</summary>
    internal SKCanvas BeginDrawing(GRRecordingContext? context)
    {
        bitmap?.Dispose();
        bitmap = null;
        if (OnDevice.Surface == null || surfaceDevice != (context?.Handle ?? 0))
        {
            Keep();
            OnDevice.Surface?.Dispose();
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            OnDevice.Surface = context is GRContext direct ? SKSurface.Create(direct, true, info) : SKSurface.Create(info);
            surfaceDevice = context?.Handle ?? 0;
        }
        OnDevice.Surface.Canvas.Clear();
        return OnDevice.Surface.Canvas;
    }

    /// <summary>Lets go of the finished picture. While one is held, drawing over it needs new memory on the device.</summary>
    internal void DropPicture()
    {
        DropShader();
        DropImage();
        source?.Dispose();
        source = null;
    }

    internal void EndDrawing()
    {
        DropPicture();
        OnDevice.Image = source = OnDevice.Surface!.Snapshot();
        (device, changed) = (surfaceDevice, SKRectI.Empty);
    }

    /// <summary>The picture where the canvas can draw it fastest: on its device, or in memory.</summary>
    /// <param name="isSmall">A unit of the interface is no larger than a pixel, so that half of a fine picture's pixels are enough.</param>
    internal SKImage Image(GRRecordingContext? context, bool isSmall = false)
    {
        IsWanted = true;
        IsLargerThanNeeded = wasSentWhole && isSmall && IsFine;
        IntPtr wanted = context?.Handle ?? 0;
        if (OnDevice.Image != null && device == wanted && changed.IsEmpty && (isSmall || !isHalved)) return OnDevice.Image;
        Keep();
        DropShader();
        DropImage();
        bool isNew = device != wanted;
        device = wanted;
        if (bitmap == null) OnDevice.Image = Sent(context as GRContext, isSmall && IsFine);
        else OnDevice.Image = context is GRContext direct ? SendPixels(direct, isNew) : View(SKRectI.Create(Width, Height));
        changed = SKRectI.Empty;
        return OnDevice.Image;
    }

    // Nobody has to dispose a texture that is merely forgotten.
    void Keep()
    {
        if (isKept) return;
        isKept = true;
        Host.Running?.State<SceneView>().Keep(this, OnDevice);
    }

    internal SKShader Shader(GRRecordingContext? context, bool isSmall)
    {
        var current = Image(context, isSmall);
        if (OnDevice.Shader != null) return OnDevice.Shader;
        var tile = Wrap == TextureWrap.Repeat ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        var sampling = new SKSamplingOptions(SKFilterMode.Linear,
            !Mipmaps ? SKMipmapMode.None : context == null ? SKMipmapMode.Nearest : SKMipmapMode.Linear);
        return OnDevice.Shader = isHalved
            ? current.ToShader(tile, tile, sampling, SKMatrix.CreateScale(2, 2))
            : current.ToShader(tile, tile, sampling);
    }

    SKImage Source() => source ??= load!(halved: false);

    SKImage Sent(GRContext? context, bool halved)
    {
        isHalved = false;
        wasSentWhole = !halved;
        IsLargerThanNeeded = false;
        if (context == null || source is { IsTextureBacked: true }) return Source();
        if (source != null) return TextureUpload.Send(context, source, Mipmaps);
        // It can be loaded again, so only the device keeps it.
        using var loaded = load!(isHalved = halved);
        return TextureUpload.Send(context, loaded, Mipmaps);
    }

    SKImage SendPixels(GRContext context, bool isNew)
    {
        if (!Mipmaps) return SendChanges(context, isNew);
        using var view = View(SKRectI.Create(Width, Height));
        return TextureUpload.Send(context, view, withMipmaps: true);
    }

    // Pages of letters and moving water change often and little: only that part travels.
    SKImage SendChanges(GRContext context, bool isNew)
    {
        if (OnDevice.Surface == null || surfaceDevice != context.Handle)
        {
            OnDevice.Surface?.Dispose();
            // Old devices can't draw to a picture of alpha alone.
            OnDevice.Surface = SKSurface.Create(context, true, bitmap!.Info)
                ?? SKSurface.Create(context, true, bitmap.Info.WithColorType(SKColorType.Rgba8888));
            surfaceDevice = context.Handle;
            isNew = true;
        }
        var area = isNew ? SKRectI.Create(Width, Height) : changed;
        using var part = View(area);
        using var replace = new SKPaint { BlendMode = SKBlendMode.Src, Color = SKColors.White };
        OnDevice.Surface.Canvas.DrawImage(part, area.Left, area.Top, SKSamplingOptions.Default, replace);
        return OnDevice.Surface.Snapshot();
    }

    // The pixels themselves, not a copy.
    SKImage View(SKRectI area)
    {
        using var pixmap = new SKPixmap(bitmap!.Info.WithSize(area.Size), bitmap.GetAddress(area.Left, area.Top), bitmap.RowBytes);
        return SKImage.FromPixels(pixmap);
    }

    void Change(SKRectI area) => changed = changed.IsEmpty ? area : SKRectI.Union(changed, area);

    SKBitmap Pixels()
    {
        if (bitmap != null) return bitmap;
        bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Source().ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }

    void DropShader()
    {
        OnDevice.Shader?.Dispose();
        OnDevice.Shader = null;
    }

    void DropImage()
    {
        if (OnDevice.Image != source) OnDevice.Image?.Dispose();
        OnDevice.Image = null;
    }

    sealed class WhiteOfRun : IDisposable
    {
        public readonly Texture Picture = new(4, 4) { Name = "white", Mipmaps = false };

        public WhiteOfRun() => Picture.Fill(Color.White);

        public void Dispose() => Picture.Dispose();
    }
}
