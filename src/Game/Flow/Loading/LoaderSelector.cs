/*
 * Activates pcLoader on Linux, Windows and macOS and androidLoader elsewhere, and deactivates the
 * other loaders.
 */
namespace Mirelglow;

/// <summary>Switches on the loader that fits the running platform.</summary>
public sealed class LoaderSelector : Component
{
    public SceneObject? androidLoader, pcLoader, webLoader;

    protected override void OnCreated()
    {
        // With the same object in all three fields there is nothing to choose, and its state is
        // left alone.
        if (androidLoader == pcLoader && pcLoader == webLoader) return;
        var chosen = Device.Facts.Kind is PlatformKind.Linux or PlatformKind.Windows or PlatformKind.MacOS ? pcLoader : androidLoader;
        Show(androidLoader);
        Show(pcLoader);
        Show(webLoader);

        void Show(SceneObject? loader)
        {
            // Compares objects, not fields, so a loader that stands in two fields gets the same
            // answer twice.
            if (loader != null) loader.Active = loader == chosen;
        }
    }
}
