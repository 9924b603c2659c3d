namespace Mirelglow;

/// <summary>
/// What the player has heard to its end, or sent away, in this run: lines, clips, lessons, missions. Whatever comes unasked asks here, so
/// that nobody has to go through the same thing twice. Only after a new start may the game remind him.
/// </summary>
public static class Told
{
    sealed class Record
    {
        public readonly HashSet<string> Things = [];
    }

    static HashSet<string> Things => Host.Current.State<Record>().Things;

    public static bool Has(string thing) => Things.Contains(thing);
    public static void Note(string thing) => Things.Add(thing);

    /// <summary>For the next player on this device.</summary>
    public static void Forget() => Things.Clear();

    /// <summary>Tells it, or goes on at once when it was told.</summary>
    /// <param name="tell">Gets what it has to run at its end.</param>
    public static void Once(string thing, Action<Action> tell, Action? then)
    {
        if (Has(thing)) then?.Invoke();
        else tell(() =>
        {
            Note(thing);
            then?.Invoke();
        });
    }
}
