using System.Collections;

namespace Mirelglow;

public static partial class UIUtils
{
    /// <summary>
    /// Calls the action once after the time: real time, unless told to follow the game's. The wait is lost with its scene
    /// unless it is kept. 0 milliseconds call at once.
    /// </summary>
    public static void SetTimeout(Action action, int milliseconds, string name = "", bool ignoreTimescale = true, bool dontDestroy = false)
    {
        if (milliseconds <= 0)
        {
            action();
            return;
        }
        var host = new SceneObject($"TimeoutCallback{milliseconds}{name}").Add<CustomComponent>();
        if (dontDestroy) KeepAcrossScenes(host.Owner);
        host.StartRoutine(TimeoutRoutine(host.Owner, action, milliseconds / 1000.0, ignoreTimescale));
    }

    static IEnumerator TimeoutRoutine(SceneObject host, Action action, double seconds, bool real)
    {
        yield return real ? Wait.ForReal(seconds) : Wait.For(seconds);
        Destroy(host);
        action();
    }

    /// <summary>Tells the completed part of a real-time wait in every frame, the whole at last, and calls back.</summary>
    public static IEnumerator TimeoutCoroutineWithProgress(float seconds, Action<float> setProgress, Action callback)
    {
        var timer = new RealTimer(seconds);
        bool isEnded = false;
        while (!isEnded)
        {
            isEnded = timer.IsEnded;
            setProgress(timer.GetCompletePercent());
            if (!isEnded) yield return null;
        }
        callback();
    }
}
