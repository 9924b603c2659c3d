namespace Glow;

/// <summary>One run's templates and other assets. Each is read on first use.</summary>
public sealed class AssetStore
{
    readonly Dictionary<(string Path, Type Kind), object?> known = [];

    /// <summary>Whoever reads content files; asked in the order of adding.</summary>
    public List<IAssetSource> Sources { get; } = [];

    public T? Load<T>(string path) where T : class
    {
        if (typeof(T).IsAssignableTo(typeof(Component))) return Load<SceneObject>(path)?.Get<T>();
        if (known.TryGetValue((path, typeof(T)), out object? asset)) return asset as T;
        T? loaded = null;
        Host.Current.World.Build(() =>
        {
            foreach (var source in Sources)
                if ((loaded = Load<T>(source, path)) != null) break;
        });
        known[(path, typeof(T))] = loaded;
        return loaded;
    }

    // A file that is damaged or gone is like one that never was, but for the line that names it.
    static T? Load<T>(IAssetSource source, string path) where T : class
    {
        try
        {
            return source.Load(path, typeof(T)) as T;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"{typeof(T).Name} \"{path}\" cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The bytes of a file that is too large to be kept.</summary>
    public byte[]? Read(string path)
    {
        byte[]? bytes = Load<byte[]>(path);
        known.Remove((path, typeof(byte[])));
        return bytes;
    }

    /// <summary>Keeps an asset that was made in code.</summary>
    public void Put<T>(string path, T asset) where T : class => known[(path, typeof(T))] = asset;

    /// <summary>Builds a template in code: objects made inside the call are in no scene and get no hooks.</summary>
    public SceneObject Template(string path, Func<SceneObject> build)
    {
        SceneObject? template = null;
        Host.Current.World.Build(() => template = build());
        Put(path, template!);
        return template!;
    }
}

public interface IAssetSource
{
    /// <summary>
    /// The asset of this path or null. <paramref name="kind"/> is what the caller wants: <see cref="SceneObject"/> for
    /// templates, else a texture, a sprite, a clip or bytes. Scene objects made during the call become templates.
    /// </summary>
    object? Load(string path, Type kind);
}
