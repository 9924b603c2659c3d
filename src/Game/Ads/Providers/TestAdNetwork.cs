namespace Mirelglow;

/// <summary>
/// Stands in for an advertising network, which does not serve desktops: it shows a clip of our own that says what it is.
/// Everything around it is real, such as limits, rewards and the pause of all sounds.
/// </summary>
public sealed class TestAdNetwork : IAdNetwork
{
    TestAd? shown;

    public event Action? AvailabilityChanged, Rewarded, Closed;

    public bool NeedsKey => false;

    public bool HasVideo
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            AvailabilityChanged?.Invoke();
        }
    } = true;

    public bool HasInterstitial { get; private set; }
    public bool IsShowing => shown != null;

    /// <summary>The player's, as it was known at the set-up; none before that.</summary>
    public int? Age { get; private set; }

    public void SetUp(string key, int age) => Age = age;

    /// <summary>What nobody sees is not being watched.</summary>
    public void Pause(bool paused) => shown.Alive()?.Pause(paused);

    public void LoadInterstitial() => HasInterstitial = HasVideo;

    public void ShowVideo() => Show(isRewarded: true);

    public void ShowInterstitial()
    {
        HasInterstitial = false;
        Show(isRewarded: false);
    }

    void Show(bool isRewarded)
    {
        if (IsShowing || Assets.Load<TestAd>("ads/TestAd") is not { } template)
        {
            Closed?.Invoke();
            return;
        }
        shown = Spawn(template);
        shown.Begin(isRewarded, isWatched =>
        {
            shown = null;
            if (isRewarded && isWatched) Rewarded?.Invoke();
            Closed?.Invoke();
        });
    }
}
