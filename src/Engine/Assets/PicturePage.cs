using SkiaSharp;

namespace Glow;

/// <summary>A page's texture, and its pixels when a worker has fetched them early.</summary>
sealed class PicturePage
{
    readonly AtlasPage file;
    Task<SKImage>? early;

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
    public bool Preload()
    {
        Texture.IsWanted = true;
        if (!Texture.IsLoaded) early ??= Task.Run(file.Load);
        return Texture.IsLoaded || early!.IsCompleted;
    }

    public void ReleaseUnused(bool isKept)
    {
        if (!isKept && !Texture.IsWanted || Texture.IsLargerThanNeeded)
        {
            Texture.Unload();
            early?.ContinueWith(task => task.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
            early = null;
        }
        Texture.IsWanted = false;
    }

    SKImage Take()
    {
        try
        {
            return early?.GetAwaiter().GetResult() ?? file.Load();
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
