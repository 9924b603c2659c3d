namespace Mirelglow;

/// <summary>For places that have a waiting time, limits and a reward, but show nothing.</summary>
public sealed class AlwaysReadyProvider : AbstractAdsProvider
{
    public override bool IsReady(VideoAdsPlace place) => true;
    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) => onFinished(true);
}
