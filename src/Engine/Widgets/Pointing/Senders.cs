namespace Glow;

/// <summary>The widgets whose handlers run now.</summary>
sealed class Senders
{
    public Button? Button { get; set; }
    public Toggle? Toggle { get; set; }
    public ProgressBar? Bar { get; set; }
}
