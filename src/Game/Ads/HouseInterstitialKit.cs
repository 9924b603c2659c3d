namespace Mirelglow;

/// <summary>The maker's own full-screen advertisement.</summary>
public sealed class HouseInterstitialKit : Component
{
    public static bool IsShown() => Stage.First<HouseInterstitialKit>() != null;
}
