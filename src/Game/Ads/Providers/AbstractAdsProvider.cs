namespace Mirelglow;

/// <summary>One source of advertisements, made for one place.</summary>
public abstract class AbstractAdsProvider
{
    /// <summary>What it was made for.</summary>
    public VideoAdEvent? eventConfig { get; private set; }

    public virtual void InitInternal(VideoAdEvent anEventConfig) => eventConfig = anEventConfig;

    /// <summary>One can be shown now.</summary>
    public abstract bool IsReady(VideoAdsPlace place);
    public virtual bool IsShowing() => false;
    public abstract void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished);
    public virtual void Hide() { }
    public virtual void TryPreloadAd(VideoAdsPlace place) { }
    public virtual void SetAge(int age) { }
    public virtual void OnApplicationPause(bool pause) { }
}
