using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The bars and the dock make room: as the interface grows, its edges leave the window.
public partial class WorldMapLogic
{
    const float PausedScale = 1.5f, PauseSeconds = 0.2f, UnhideSeconds = 0.4f;

    int timesHidden;

    /// <summary>A press on its buttons is then meant for the dialogue that has just gone.</summary>
    public static bool IsInterfaceFaded => instance?.Owner.Get<Panel>() is { Alpha: < 1 };

    public static void Pause() => Bounce(PausedScale);
    public static void Unpause() => Bounce(1);

    static void Bounce(float scale)
    {
        if (instance is { } logic && The.config.HasFlag(Flag.GUIBounceButtons))
            TweenScale.Begin(logic.Owner, PauseSeconds, new Vector3(scale)).Method = EaseMethod.EaseOut;
    }

    /// <summary>Moves what lies over the map out of sight, in so many seconds.</summary>
    public static void HideUI(float duration)
    {
        if (instance is not { } logic) return;
        logic.timesHidden++;
        InterfaceZoom.Away(logic.Owner, duration);
    }

    /// <param name="checkPopups">Stays hidden as long as popups are open.</param>
    public static void UnhideUI(float duration, Action? onFinish, bool checkPopups)
    {
        if (instance is { } logic) logic.StartRoutine(logic.UnhideRoutine(duration, onFinish, checkPopups));
    }

    IEnumerator UnhideRoutine(float duration, Action? onFinish, bool checkPopups)
    {
        int hiddenBefore = timesHidden;
        yield return Wait.ForReal(UnhideSeconds);
        while (checkPopups && IngamePopupGeneral.PopupsShown())
        {
            while (IngamePopupGeneral.PopupsShown()) yield return null;
            yield return Wait.ForReal(UnhideSeconds);
            // Whoever has hidden it meanwhile brings it back.
            if (timesHidden != hiddenBefore) yield break;
        }
        onFinish?.Invoke();
        InterfaceZoom.Back(Owner, duration);
    }
}
