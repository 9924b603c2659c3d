namespace Mirelglow;

/// <summary>The games that were advertised on this device.</summary>
public sealed class HouseAdHistory : IRecord
{
    /// <summary>By package name.</summary>
    [Json] public Dictionary<string, HouseAppInfo> appsAdvertised = [];
}

public sealed class HouseAppInfo : IRecord
{
    [Json] public string? packageName;
    [Json] public bool rewardReceived;
    [Json] public int reward;

    public override string ToString() => $"PackageName: {packageName}, RewardReceived: {rewardReceived}, Reward: {reward}";
}
