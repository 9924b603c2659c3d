/*
 * Offers a reward for a watched film and keeps the popup in step with the ad state of its place.
 * ShowPopup and every refresh go through Init, which sets texts and buttons from Status.
 * SyncVisibility is the common way to refresh: it calls Init, then runs a countdown if the waiting
 * time is known, or polls if it is not. OnAdFinished takes the reward and raises the shared event,
 * so that enabled popups of this class refresh as well.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>The inn: rubies for watching a film, as often as the rules of its place allow.</summary>
public sealed class BuildingVideoAds : IngamePopup
{
    const float PollSeconds = 5;

    sealed class Events
    {
        /// <summary>
        /// Lives in the state of the current host, so a handler must be removed under the same host
        /// it was added to.
        /// </summary>
        public Action? Changed;
    }

    public required LabelWidget Header;
    public Button? SecondButton;
    public LabelWidget? ConfirmLabel, rewardAmount;
    public CountDown? countDown;
    public VideoAdsPlace place;

    RoutineHandle polling;

    /// <summary>A film was watched.</summary>
    public static event Action onChangeVideoButtonState
    {
        add => Host.Current.State<Events>().Changed += value;
        remove => Host.Current.State<Events>().Changed -= value;
    }

    /// <summary>
    /// Asked anew at each read, so two reads within one method may give different answers.
    /// </summary>
    AdsStatus Status => EngineAdManager.IsReady(place);

    /// <param name="text">Not shown: the popup finds its own words.</param>
    public static void ShowPopup(string text, Action? onClose) => ShowPopup(0, onClose);

    /// <summary>
    /// Without a preloaded popup at this index nothing opens, and onClose is dropped without being
    /// called.
    /// </summary>
    public static void ShowPopup(int popupIndex, Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<BuildingVideoAds>(popupIndex) is not { } popup) return;
        popup.onClose = onClose;
        popup.Init();
        popup.StartAnimation();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Must be paired with the removal in OnDisabled, or the event would go on calling a popup
        // that is no longer shown.
        onChangeVideoButtonState += Sync;
        SyncVisibility();
    }

    protected override void OnDisabled()
    {
        onChangeVideoButtonState -= Sync;
        base.OnDisabled();
    }

    public void Init()
    {
        bool isReady = Status == AdsStatus.ShowReady;
        Header.Text = isReady ? Localization.Get("watch_for_money") : Localization.Get("watch_for_money_disabled");
        ConfirmLabel?.Text = Localization.Get("watch");
        SecondButton?.Owner.Active = isReady;
        SecondButton?.OnClick.Set(OnClick);
        // Beside a visible watch button the close button takes the mirrored place: 120 there gives
        // -120 here. Alone, it moves to the middle.
        if (CloseButton?.Owner is { } close)
            close.LocalPosition = close.LocalPosition with { X = isReady ? -SecondButton?.Owner.LocalPosition.X ?? 0 : 0 };
    }

    public void Sync() => SyncVisibility();

    public void SyncVisibility()
    {
        if (IsDestroyed)
        {
            Log.Error("This Object already removed from syncing");
            return;
        }
        Init();
        int seconds = Status is AdsStatus.ShowWithTimer or AdsStatus.ShowDisabled ? EngineAdManager.TimeLeft(place) : 0;
        countDown?.Owner.Active = seconds > 0;
        // Ends the earlier wait first, so that repeated refreshes never leave two polls running.
        polling.Stop();
        if (countDown != null && seconds > 0)
        {
            // With 30 seconds left the timer is set to 31, so that it ends after the ad manager's
            // own time and not before it.
            countDown.SetTimer(seconds + 1, 0, hideSeconds: false, errorButton: null);
            countDown.SetSyncAction(Sync);
        }
        else if (Status == AdsStatus.ShowDisabled && Owner.ActiveInTree) polling = StartRoutine(CheckVisibility());
        int amount = EngineAdManager.GetRewardAmount(place);
        // A negative amount hides the label, while zero still shows as "+0".
        rewardAmount?.Owner.Active = amount >= 0;
        rewardAmount?.Text = $"+{amount}";
    }

    /// <summary>Waits for a film to arrive.</summary>
    public IEnumerator CheckVisibility()
    {
        while (Status == AdsStatus.ShowDisabled) yield return Wait.ForReal(PollSeconds);
        SyncVisibility();
    }

    public void OnClick()
    {
        // The state is read again at the tap, because it may have changed since the button was
        // drawn.
        if (Status == AdsStatus.ShowReady) EngineAdManager.ShowAdWhenReady(place, OnAdFinished);
        else SmallItemPopup.Tell(Icons.Gift, Localization.Get("VideoWatchedBeforeHeader"), Localization.Get("VideoWatchedDescr"));
        SyncVisibility();
    }

    public void OnAdFinished(bool watched)
    {
        if (watched)
        {
            // Taken before the popup is touched: the popup may have been destroyed while the film
            // ran, and the reward must not depend on it. For the same reason later calls on it go
            // through Alive().
            string reward = EngineAdManager.Reward(place);
            Log.Info("OnAdFinished!!!");
            SmallItemPopup.Tell(Icons.Ruby, Localization.Get("VideoWatchedHeader"), reward);
            this.Alive()?.Cancel();
            Host.Current.State<Events>().Changed?.Invoke();
            // The map's button offers the same film.
            VideoAdButton.VideoStateChange();
        }
        this.Alive()?.SyncVisibility();
    }
}
