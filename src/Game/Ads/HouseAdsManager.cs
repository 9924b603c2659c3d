namespace Mirelglow;

/// <summary>The maker's own advertisements. Not built yet.</summary>
public static class HouseAdsManager
{
    public static void ProcessAppsInstalledReward() { }
}
