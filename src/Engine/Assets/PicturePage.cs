using SkiaSharp;

namespace Glow;

/// <summary>A page's texture, and its pixels when a worker has fetched them early.</summary>
sealed class PicturePage
{
    readonly AtlasPage file;
    Task<SKImage>? early;
    bool isEarlyHalved;

    public PicturePage(AtlasPage file)
    {
        this.file = file;
        Texture = new Texture(file.Width, file.Height, Take) { Name = Path.GetFileNameWithoutExtension(file.Path) };
    }

    public Texture Texture { get; }

    /// <summary>Many small pictures lie on it.</summary>
    public bool IsShared { get; set; }

    /// <summary>Worth holding only because one of its pictures may be wanted.</summary>
    public bool IsCheapToKeep => IsShared && Texture.Width * Texture.Height <= 1024 * 1024;

    /// <summary>Lets a worker read the picture, and answers whether it is there.</summary>
    /// <param name="isSmall">What the window will probably be when the picture is drawn.</param>
    public bool Preload(bool isSmall)
    {
        Texture.IsWanted = true;
        if (!Texture.IsLoaded && early == null)
        {
            bool halved = isEarlyHalved = isSmall && Texture.IsFine;
            early = Task.Run(() => file.Load(halved));
        }
        return Texture.IsLoaded || early!.IsCompleted;
    }

    public void ReleaseUnused(bool isKept)
    {
        if (!isKept && !Texture.IsWanted || Texture.IsLargerThanNeeded)
        {
            Texture.Unload();
            DropEarly();
        }
        Texture.IsWanted = false;
    }

    void DropEarly()
    {
        early?.ContinueWith(task => task.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        early = null;
    }

    SKImage Take(bool halved)
    {
        if (halved != isEarlyHalved) DropEarly();
        try
        {
            return early?.GetAwaiter().GetResult() ?? file.Load(halved);
        }
        catch (Exception error)
        {
            Log.Error($"The pictures of {file.Path} stay empty: {error.GetBaseException().Message}");
            return SKImage.Create(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        }
        finally
        {
            early = null;
        }
    }
}
