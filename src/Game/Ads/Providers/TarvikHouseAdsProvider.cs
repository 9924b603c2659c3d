namespace Mirelglow;

/// <summary>The maker's own full-screen advertisements. The player closes them at leisure, so they count at once.</summary>
public sealed class TarvikHouseAdsProvider : AbstractAdsProvider
{
    public override bool IsReady(VideoAdsPlace place) => true;

    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished)
    {
        GuiBase.ShowBigHouseAds();
        onFinished(true);
    }
}
