namespace Mirelglow;

/// <summary>A choice that differs from the last one, also after a restart.</summary>
static class FreshChoice
{
    /// <param name="key">Where the last choice is kept.</param>
    /// <param name="threshold">How often it may draw again.</param>
    public static int Make(int count, string key, int threshold)
    {
        int before = Store.Get(key, -1), choice = Rng.Effects.Range(0, count);
        for (int i = 0; i < threshold && choice == before && count > 1; i++) choice = Rng.Effects.Range(0, count);
        Store.Set(key, choice);
        return choice;
    }
}
