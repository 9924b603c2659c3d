namespace Mirelglow;

/// <summary>Counts down to the moment when some friend can be sent a life, or asked for one, again.</summary>
public sealed class GiftTimer : Component
{
    /// <summary>Where nobody knows how long it takes.</summary>
    const int LookAgainSeconds = 15;

    public bool hideSeconds;
    [NotStored] public GiftType giftType = GiftType.LIFE;
    [NotStored] public Action? onTimerFinish;

    protected override void OnEnabled() => CheckGiftTimer();

    public void CheckGiftTimer()
    {
        var countDown = Owner.GetOrAdd<CountDown>();
        countDown.SetTimer(Friends.GetDelayTillNextRequest(giftType), LookAgainSeconds, hideSeconds, null);
        countDown.SetSyncAction(CheckGiftTimer);
        if (!countDown.timerEnabled) countDown.myLabel?.Text = "00:00";
        if (Friends.CanRequest(giftType)) onTimerFinish?.Invoke();
    }
}
