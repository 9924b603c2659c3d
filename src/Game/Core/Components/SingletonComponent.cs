namespace Mirelglow;

/// <summary>The one <typeparamref name="T"/> of the scene. Nothing is made when there is none.</summary>
public abstract class SingletonComponent<T> : Component where T : Component
{
    sealed class Place
    {
        public T? Instance;
        public bool IsQuitting;
    }

    static Place Known => Host.Current.State<Place>();

    public bool doNotDestroyOnLoad;

    public static T? Singleton
    {
        get
        {
            if (Known.IsQuitting)
            {
                Log.Warning($"[SingletonComponent] Singleton '{typeof(T).FullName}' already destroyed on application quit. Won't create again - returning null.");
                return null;
            }
            if (Known.Instance.Alive() is { } instance) return instance;
            Known.Instance = Stage.First<T>();
            if (Known.Instance == null) Log.Error($"Singleton <{typeof(T).Name}> does not exist");
            return Known.Instance;
        }
    }

    /// <summary>Whether it is known and alive; never searches.</summary>
    public static bool Exists => Known.Instance != null;

    protected override void OnCreated()
    {
        if (doNotDestroyOnLoad) KeepAcrossScenes(Owner);
        if (Known.Instance == null) Known.Instance = Get<T>();
        else if (Known.Instance != this) OnMultipleInstancesFound();
    }

    protected virtual void OnMultipleInstancesFound() => Log.Error($"Singleton <{typeof(T).Name}> multiple instances not supported");

    protected override void OnAppQuit() => Known.IsQuitting = true;
}
