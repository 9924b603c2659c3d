namespace Mirelglow;

/// <summary>There is one of each class for the whole run: the first that registers stays, later ones remove themselves.</summary>
public abstract class SingletonScript : Script
{
    sealed class Registered
    {
        public readonly Dictionary<Type, SingletonScript> ByClass = [];
    }

    public bool Master { get; private set; }

    public static IReadOnlyDictionary<Type, SingletonScript> singletons => Host.Current.State<Registered>().ByClass;

    /// <summary>Whether this one has just become the one.</summary>
    public bool RegisterSingleton()
    {
        if (Master) return false;
        if (!Host.Current.State<Registered>().ByClass.TryAdd(GetType(), this))
        {
            Destroy(Owner);
            return false;
        }
        Master = true;
        KeepAcrossScenes(Owner);
        Owner.MoveToRoot();
        return true;
    }

    public virtual void ManualInit() { }
}
