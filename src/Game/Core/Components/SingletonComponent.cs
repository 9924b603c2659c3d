/*
 * Keeps the scene's one T in Current<T>, where OnCreated registers it or the Singleton getter
 * finds it by a search. Once the application quits, the getter only warns and returns null.
 * Subclasses that override OnCreated or OnAppQuit must call the base method to keep this working.
 */
namespace Mirelglow;

/// <summary>The one <typeparamref name="T"/> of the scene. Nothing is made when there is none.</summary>
public abstract class SingletonComponent<T> : Component where T : Component
{
    /// <summary>
    /// Nested in a generic class, so each T has a State type of its own.
    /// </summary>
    sealed class State
    {
        public bool IsQuitting;
    }

    static State Run => Host.Current.State<State>();

    public bool doNotDestroyOnLoad;

    public static T? Singleton
    {
        get
        {
            if (Run.IsQuitting)
            {
                Log.Warning(
                    $"[SingletonComponent] Singleton '{typeof(T).FullName}' already destroyed on application quit. Won't create again - returning null.");
                return null;
            }
            if (Current<T>.Value is { } instance) return instance;
            // A miss is not remembered: the next call searches and logs again.
            Current<T>.Value = Stage.First<T>();
            if (Current<T>.Value == null) Log.Error($"Singleton <{typeof(T).Name}> does not exist");
            return Current<T>.Value;
        }
    }

    /// <summary>Whether it is known and alive; never searches.</summary>
    public static bool Exists => Current<T>.Value != null;

    protected override void OnCreated()
    {
        if (doNotDestroyOnLoad) KeepAcrossScenes(Owner);
        // An earlier search may already have stored this very component, which then doesn't count
        // as a second one.
        if (Current<T>.Value == null) Current<T>.Value = Get<T>();
        else if (Current<T>.Value != this) OnMultipleInstancesFound();
    }

    /// <summary>
    /// Only logs by default; the extra component stays alive but unregistered.
    /// </summary>
    protected virtual void OnMultipleInstancesFound() => Log.Error($"Singleton <{typeof(T).Name}> multiple instances not supported");

    protected override void OnAppQuit() => Run.IsQuitting = true;
}
