using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Goes on to another scene after a while, without a cover.</summary>
public sealed class AutoLoadNextScene : Component
{
    public float delayBeforeLoading = 1;
    public string sceneNameToLoad = "";
    public bool asyncLoading;
    /// <summary>Grows from the left with the progress.</summary>
    public SceneObject? loadingForeground;

    double timeElapsed;
    bool loadStarted;

    protected override void OnFrame()
    {
        timeElapsed += Clock.ScaledDelta;
        if (loadStarted || timeElapsed <= delayBeforeLoading) return;
        loadStarted = true;
        if (asyncLoading) StartRoutine(LoadRoutine());
        else Stage.LoadScene(sceneNameToLoad);
    }

    IEnumerator LoadRoutine()
    {
        var load = Stage.LoadSceneAsync(sceneNameToLoad);
        while (load is { Done: false })
        {
            loadingForeground?.LocalScale = new Vector3(load.Progress, 1, 1);
            yield return null;
        }
    }
}
