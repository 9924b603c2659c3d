namespace Glow;

/// <summary>Everything that content names by a path: templates, pictures, sounds, texts.</summary>
public static class Assets
{
    /// <summary>
    /// The asset of this path, or null when there is none or it is of another kind. Asking for a component answers
    /// the one on the template's root.
    /// </summary>
    public static T? Load<T>(string path) where T : class => Host.Current.Assets.Load<T>(path);
}

/// <summary>One run's templates and other assets. Each is read on first use.</summary>
public sealed class AssetStore
{
    /// <summary>Whoever reads content files; asked in the order of adding.</summary>
    public List<IAssetSource> Sources { get; } = [];

    public T? Load<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary>Keeps an asset that was made in code.</summary>
    public void Put(string path, object asset) => throw new NotImplementedException();

    /// <summary>Builds a template in code: objects made inside the call are in no scene and get no hooks.</summary>
    public SceneObject Template(string path, Func<SceneObject> build) => throw new NotImplementedException();
}

public interface IAssetSource
{
    /// <summary>
    /// The asset of this path or null. <paramref name="kind"/> is what the caller wants: <see cref="SceneObject"/> for
    /// templates, else a texture, a sprite, a clip or bytes. Scene objects made during the call become templates.
    /// </summary>
    object? Load(string path, Type kind);
}
