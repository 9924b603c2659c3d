namespace Glow;

/// <summary>The scenes and what is in them.</summary>
public static class Stage
{
    static SceneList List => Host.Current.Stage;

    /// <summary>Positions are build indexes.</summary>
    public static IReadOnlyList<SceneEntry> All => List.Entries;
    public static SceneEntry? Active => List.Active;
    public static string ActiveName => List.Active?.Name ?? "";
    public static bool Has(string scene) => List.Find(scene) != null;

    /// <summary>Runs after the hooks of a loaded scene, before its OnSceneStart.</summary>
    public static event Action<SceneEntry, SceneMode> Loaded { add => List.Loaded += value; remove => List.Loaded -= value; }

    /// <summary>Takes effect at the start of the next frame; the calling code runs on in the old scene.</summary>
    public static void LoadScene(string name) => List.Load(name);

    /// <summary>Loads pictures and sounds while the old scene runs on; null when there is no such scene.</summary>
    public static SceneLoad? LoadSceneAsync(string name, SceneMode mode = SceneMode.Single) => List.LoadAsync(name, mode);

    /// <summary>The first of this type on an active object, in the order of creation.</summary>
    public static T? First<T>() where T : class => Host.Current.World.First<T>();
    public static List<T> FindAll<T>() where T : class => Host.Current.World.FindAll<T>();

    /// <summary>Active objects only: hidden templates carry the same names.</summary>
    public static SceneObject? FindActive(string name) => Host.Current.World.FindActive(name);

    /// <summary>The roots of the active scene in order.</summary>
    public static IReadOnlyList<SceneObject> Roots => Host.Current.World.Roots;
}

public enum SceneMode
{
    /// <summary>The old scene goes.</summary>
    Single,

    /// <summary>Its objects join the open scene, which stays the active one.</summary>
    Beside,
}

public sealed record SceneEntry(int Index, string Name, string Path);
