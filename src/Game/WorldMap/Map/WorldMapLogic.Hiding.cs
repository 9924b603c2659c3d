using System.Numerics;

namespace Mirelglow;

// The bars and the dock make room: as the interface grows, its edges leave the window.
public partial class WorldMapLogic
{
    const float PausedScale = 1.5f, PauseSeconds = 0.2f;
    const int UnhideMilliseconds = 400;

    public static void Pause() => Bounce(PausedScale);
    public static void Unpause() => Bounce(1);

    static void Bounce(float scale)
    {
        if (instance is { } logic && The.config.HasFlag(Flag.GUIBounceButtons))
            TweenScale.Begin(logic.Owner, PauseSeconds, new Vector3(scale)).Method = EaseMethod.EaseOut;
    }

    /// <summary>Moves what lies over the map out of sight, in so many seconds.</summary>
    public static void HideUI(float duration) => InterfaceZoom.Away(instance?.Owner, duration);

    /// <param name="checkPopups">Under a popup it stays hidden, and nobody is told.</param>
    public static void UnhideUI(float duration, Action? onFinish, bool checkPopups)
    {
        if (instance == null) return;
        UIUtils.SetTimeout(() =>
        {
            if (checkPopups && IngamePopupGeneral.PopupsShown()) return;
            GuiBase.uiHidden = false;
            onFinish?.Invoke();
            InterfaceZoom.Back(instance?.Owner, duration);
        }, UnhideMilliseconds, nameof(UnhideUI));
    }
}
