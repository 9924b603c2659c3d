namespace Mirelglow;

/// <summary>The scenes of the build in build order: a scene's place in the list is its build index.</summary>
[Data]
public sealed class ScenesConfig
{
    public List<SceneConfig> scenes = [];

    public SceneConfig? GetSceneConfig(int index)
    {
        if (index >= 0 && index < scenes.Count) return scenes[index];
        Log.Error($"Unknown scene: [{index}]");
        return null;
    }

    public SceneConfig? GetSceneConfig(Scenes scene) => GetSceneConfig((int)scene);

    public SceneConfig? GetSceneConfig(string sceneName)
    {
        if (scenes.Find(scene => scene.sceneName == sceneName) is { } config) return config;
        Log.Error($"Unknown scene: [{sceneName}]");
        return null;
    }
}
