namespace Mirelglow;

/// <summary>Where a run of the game begins: in a window, in a picture or in a measurement.</summary>
static class Opening
{
    /// <exception cref="ArgumentException">There is no such scene.</exception>
    public static void Begin(Host host, StartOptions options)
    {
        string scene = options.Scene ?? Stage.All[0].Name;
        if (!Stage.Has(scene))
            throw new ArgumentException($"There is no scene \"{scene}\", known are {string.Join(", ", Stage.All.Select(entry => entry.Name))}.");
        Stage.LoadScene(scene);
    }
}
