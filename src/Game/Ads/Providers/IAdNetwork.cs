namespace Mirelglow;

/// <summary>What the game asks of an advertising network. Its events arrive on the main thread.</summary>
public interface IAdNetwork
{
    /// <summary>It serves only games that have a key with it.</summary>
    bool NeedsKey { get; }
    bool HasVideo { get; }
    bool HasInterstitial { get; }
    bool IsShowing { get; }

    event Action? AvailabilityChanged;
    /// <summary>The video was watched to its end.</summary>
    event Action? Rewarded;
    /// <summary>A video or an interstitial is gone. A reward comes before this.</summary>
    event Action? Closed;

    /// <param name="age">The player's; 0 when it is not known.</param>
    void SetUp(string key, int age);
    void LoadInterstitial();
    void ShowVideo();
    void ShowInterstitial();
    void Pause(bool paused);
}
