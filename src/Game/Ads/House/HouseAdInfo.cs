namespace Mirelglow;

/// <summary>The banner of one of the maker's other games.</summary>
public sealed class HouseAdInfo
{
    /// <summary>Empty when none came.</summary>
    public required Texture bannerimg;
    /// <summary>Made for a large, wide place.</summary>
    public bool featured;
    /// <summary>How long no other interstitial follows this one.</summary>
    public int showTimeoutSeconds;
    public string spotId = "", adId = "", packageName = "";
    /// <summary>Rubies for installing the game.</summary>
    public int reward;
    /// <summary>Where a tap leads.</summary>
    public string blink = "";
    public bool isInstalled;

    public override string ToString() =>
        $"IsInstalled: {isInstalled}, ShowTimeoutSeconds: {showTimeoutSeconds}, SpotId: {spotId}, AdId: {adId}, Reward: {reward}, "
        + $"PackageName: {packageName}, Blink: {blink}";
}
