namespace Glow;

/// <summary>Finds clips by names such as "sounds/button" or "music/map" in the folder of the built content.</summary>
public sealed class AudioFiles(string contentFolder) : IAssetSource
{
    public object? Load(string path, Type kind)
    {
        if (kind != typeof(AudioClip)) return null;
        string file = Path.Combine(contentFolder, path + ".wav");
        return File.Exists(file) ? AudioClip.Load(file) : null;
    }
}
