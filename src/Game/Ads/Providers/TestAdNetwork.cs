namespace Mirelglow;

/// <summary>
/// Stands in for an advertising network, which does not serve desktops: it shows a page that says what it is. Everything
/// around it is real, such as limits, rewards and the pause of all sounds.
/// </summary>
public sealed class TestAdNetwork
{
    TestAd? shown;

    /// <summary>Whether there is anything to show. The buttons of all places hear of a change.</summary>
    public bool HasVideo
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            VideoAdButton.VideoStateChange();
        }
    } = true;

    public bool HasInterstitial { get; private set; }
    public bool IsShowing => shown != null;

    /// <summary>The player's, as it was known at the set-up; none before that.</summary>
    public int? Age { get; private set; }
    public bool IsSetUp => Age != null;

    public void SetUp(int age) => Age = age;

    /// <summary>What nobody sees is not being watched.</summary>
    public void Pause(bool paused) => shown.Alive()?.Pause(paused);

    public void LoadInterstitial() => HasInterstitial = HasVideo;

    /// <param name="closed">Called once, with whether the player saw it to the end.</param>
    public void ShowVideo(Action<bool> closed) => Show(isRewarded: true, closed);

    public void ShowInterstitial()
    {
        HasInterstitial = false;
        Show(isRewarded: false, static _ => { });
    }

    void Show(bool isRewarded, Action<bool> closed)
    {
        if (IsShowing || Assets.Load<TestAd>("ads/TestAd") is not { } template)
        {
            closed(false);
            return;
        }
        shown = Spawn(template);
        shown.Begin(isRewarded, closed);
    }
}
