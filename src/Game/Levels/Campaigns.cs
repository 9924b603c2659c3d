namespace Mirelglow;

/// <summary>Which levels belong to which campaign.</summary>
public sealed class Campaigns
{
    public void Clear() => throw new NotImplementedException();
    public void SetLevelCount(Campaign campaign, int count) => throw new NotImplementedException();
}
