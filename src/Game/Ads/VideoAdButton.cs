namespace Mirelglow;

/// <summary>Offers a video for a reward.</summary>
public class VideoAdButton : Component
{
    sealed class Listeners
    {
        public Action? Changed;
    }

    /// <summary>Some place may now have an advertisement, or have none any more.</summary>
    public static event Action? onChangeVideoButtonState
    {
        add => Host.Current.State<Listeners>().Changed += value;
        remove => Host.Current.State<Listeners>().Changed -= value;
    }

    public static void VideoStateChange() => Host.Current.State<Listeners>().Changed?.Invoke();
}
