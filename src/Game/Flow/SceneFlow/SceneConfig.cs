namespace Mirelglow;

/// <summary>One scene of the build.</summary>
public sealed class SceneConfig : IRecord
{
    /// <summary>Informative: look-ups use the place in the list.</summary>
    [Json] public int sceneIndex;
    [Json] public string? sceneName, path;
    [Json] public bool addressable, addBase = true;
    [Json] public Scenes sceneType;

    public SceneConfig() { }

    public SceneConfig(string sceneName, string path, bool addressable, Scenes sceneType, int index, bool addBase)
    {
        this.sceneName = sceneName;
        this.path = path;
        this.addressable = addressable;
        this.sceneType = sceneType;
        sceneIndex = index;
        this.addBase = addBase;
    }

    public string? GetName() => sceneName;
    public string GetPath() => $"{path}/{sceneName}.xml";
}
