namespace Glow;

/// <summary>
/// The one <typeparamref name="T"/> that counts in this run: what stands behind a class's static <c>instance</c>.
/// A new host starts without one, and one that is destroyed is gone by itself.
/// </summary>
public static class Current<T> where T : class
{
    sealed class Slot
    {
        public T? Value;
    }

    public static T? Value
    {
        get => Host.Current.State<Slot>().Value.Alive();
        set => Host.Current.State<Slot>().Value = value;
    }

    /// <summary>Steps back, unless another has taken over meanwhile.</summary>
    public static void Leave(T leaving)
    {
        var slot = Host.Current.State<Slot>();
        if (ReferenceEquals(slot.Value, leaving)) slot.Value = null;
    }
}
