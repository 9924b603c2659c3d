namespace Mirelglow;

/// <summary>A guided lesson over the interface. While none runs, all may be pressed.</summary>
public static class Overlay
{
    sealed class Lesson
    {
        public Action? Changed;
    }

    /// <summary>A lesson began or ended.</summary>
    public static event Action? onOverlayChange
    {
        add => Host.Current.State<Lesson>().Changed += value;
        remove => Host.Current.State<Lesson>().Changed -= value;
    }

    public static bool tutorialAcive => false;

    /// <summary>Whether the lesson lets this element take presses: a popup's class, or a tab's name.</summary>
    public static bool IsInputAllowed(string element) => true;
}
