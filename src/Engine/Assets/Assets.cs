namespace Glow;

/// <summary>Everything that content names by a path: templates, pictures, sounds, texts.</summary>
public static class Assets
{
    /// <summary>
    /// The asset of this path, or null when there is none or it is of another kind. Asking for a component answers
    /// the one on the template's root.
    /// </summary>
    public static T? Load<T>(string path) where T : class => Host.Current.Assets.Load<T>(path);

    /// <inheritdoc cref="AssetStore.Read"/>
    public static byte[]? Read(string path) => Host.Current.Assets.Read(path);
}
