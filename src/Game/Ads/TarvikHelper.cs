namespace Mirelglow;

/// <summary>When advertisements are due.</summary>
public static class TarvikHelper
{
    public static bool ShouldShowAdsNow() => false;
}
