namespace Mirelglow;

/// <summary>A loading screen of earlier content: only the first of a run shows.</summary>
public sealed class TarvikLoaderFake : Component
{
    sealed class Shared
    {
        public bool Shown;
    }

    protected override void OnCreated()
    {
        var shared = Host.Current.State<Shared>();
        if (shared.Shown) Owner.Active = false;
        shared.Shown = true;
    }

    public static string GetIntegrityCheckError() => "Fake loaders not used anymore. Please, remove.";
}
