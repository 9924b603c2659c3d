namespace Mirelglow;

/// <summary>A video offer inside a popup, which pays the reward itself.</summary>
public sealed class VideoRewardButton : Component, IClickListener
{
    public VideoAdsPlace place;
    public LabelWidget? rewardLabel;
    public CountDown? countDown;
    /// <summary>Stands here while there is nothing to offer.</summary>
    public SceneObject? disabledState;

    /// <summary>Whether the video was watched to its end.</summary>
    public event Action<bool>? onFinished;

    bool isWorthless;

    protected override void OnCreated()
    {
        VideoAdButton.onChangeVideoButtonState += SyncVisibility;
        SyncVisibility();
    }

    protected override void OnDestroyed() => VideoAdButton.onChangeVideoButtonState -= SyncVisibility;

    public void SyncVisibility()
    {
        bool isOffered = !isWorthless && EngineAdManager.IsReady(place) is AdsStatus.ShowReady or AdsStatus.ShowWithTimer;
        Owner.Active = isOffered;
        disabledState?.Active = !isOffered;
        int left = EngineAdManager.TimeLeft(place);
        if (countDown == null) return;
        countDown.Owner.Active = isOffered && left > 0;
        if (!countDown.Owner.Active) return;
        countDown.SetTimer(left + 1, invisibleTimeout: 0, hideSeconds: false, errorButton: null);
        countDown.SetSyncAction(SyncVisibility);
    }

    public void OnClick()
    {
        if (EngineAdManager.IsReady(place) != AdsStatus.ShowReady) return;
        EngineAdManager.ShowAd(place, watched =>
        {
            if (!IsDestroyed)
            {
                if (watched) Owner.Active = false;
                else SyncVisibility();                                 // who has closed it early may try again
            }
            onFinished?.Invoke(watched);
        });
    }

    /// <summary>0 takes the offer away.</summary>
    public void SetRewardAmount(int amount)
    {
        isWorthless = amount == 0;
        if (isWorthless) Owner.Active = false;
        rewardLabel?.Text = "+" + Numbers.Write(amount);
    }
}
