/*
 * Declares the static entry points for a covered change of scene, by index or by name, where the
 * callbacks for progress and for completion may both be left out.
 */
namespace Mirelglow;

/// <summary>What covers the screen while one scene replaces another.</summary>
public abstract class PreloadScreen : Component
{
    public static void Load(int sceneIndex, Action? onComplete = null, Action<float>? setProgress = null) => throw new NotImplementedException();
    public static void Load(string scene, Action? onComplete = null, Action<float>? setProgress = null) => throw new NotImplementedException();
    public static bool PrefabExists() => throw new NotImplementedException();
    public static bool IsShown() => throw new NotImplementedException();
}
