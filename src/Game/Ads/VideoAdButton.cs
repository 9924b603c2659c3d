/*
 * Creation, a change of ad availability, a saloon that changes state, a timer, a poll and the end
 * of a video all lead to SyncVisibility, which asks EngineAdManager anew and shows, disables or
 * hides the button. Without a countDown the button is only shown or hidden; with one, a wait has
 * its own look. Where no timer can end the wait, a poll asks again later. A click starts the
 * video, and OnAdFinished pays and tells the other listeners.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>Offers a video for a reward, such as the one on the world map. While the player must wait, it counts down.</summary>
public sealed class VideoAdButton : SimpleButton, IClickListener
{
    const float PollSeconds = 5;

    /// <summary>
    /// Kept in the host's state and not in a static field, so the listeners belong to the current
    /// host.
    /// </summary>
    sealed class Listeners
    {
        public Action? Changed;
    }

    public LabelWidget? rewardAmount;
    public CountDown? countDown;
    public VideoAdsPlace place;
    /// <summary>Around a button that is ready.</summary>
    public ParticleEffect? particles;

    /// <summary>New players are left in peace.</summary>
    public int fromLevelsWon;

    RoutineHandle poll;

    /// <summary>Some place may now have an advertisement, or have none any more.</summary>
    public static event Action? onChangeVideoButtonState
    {
        add => Host.Current.State<Listeners>().Changed += value;
        remove => Host.Current.State<Listeners>().Changed -= value;
    }

    public static void VideoStateChange() => Host.Current.State<Listeners>().Changed?.Invoke();

    /// <summary>
    /// Both events hold on to the button, so OnDestroyed has to take off exactly what is added
    /// here.
    /// </summary>
    protected override void OnCreated()
    {
        onChangeVideoButtonState += Sync;
        BuildingProgress.OnBuildingStateChange += OnBuildingStateChange;
        Sync();
        EngineAdManager.TryPreloadAd([place]);
    }

    protected override void OnDestroyed()
    {
        onChangeVideoButtonState -= Sync;
        BuildingProgress.OnBuildingStateChange -= OnBuildingStateChange;
    }

    // A new inn pays more.
    void OnBuildingStateChange(int slot, BuildingKind kind, BuildingStateKind newState, BuildingStateKind oldState)
    {
        if (kind == BuildingKind.Saloon) Sync();
    }

    public override void Sync() => SyncVisibility();

    public void SyncVisibility()
    {
        if (IsDestroyed) return;
        // With fromLevelsWon at 10, nine won levels hide the button and ten let it pass; a null
        // progress counts as too few. This path starts no poll, so a later event or call of Sync
        // must bring the button back.
        if (fromLevelsWon > 0 && (The.progress == null || ProgressLogic.GetTotalCompletedLevelsCount(The.progress) < fromLevelsWon))
        {
            Remove();
            return;
        }
        bool isReady = EngineAdManager.IsReady(place) == AdsStatus.ShowReady;
        if (countDown == null)
        {
            Owner.Active = isReady;
            if (!isReady) Poll();
        }
        else if (isReady) EnableButton();
        else ShowWait(countDown);
        if (EngineAdManager.GetRewardAmount(place) is >= 0 and var amount) rewardAmount?.Text = "+" + Numbers.Write(amount);
    }

    /// <summary>
    /// Undoes all that ShowWait may have set, since the same button goes back and forth between the
    /// two looks.
    /// </summary>
    public void EnableButton()
    {
        Owner.Active = true;
        particles?.Owner.Active = true;
        UIUtils.SetEnabled(Owner, true);
        countDown?.Owner.Active = false;
        rewardAmount?.Owner.Active = true;
    }

    void ShowWait(CountDown countDown)
    {
        particles?.Owner.Active = false;
        Owner.Active = EngineAdManager.IsAdvertisementsEnabled(place);
        if (!Owner.Active) return;
        UIUtils.SetEnabled(Owner, false);
        int left = EngineAdManager.TimeLeft(place);
        countDown.Owner.Active = left > 0;
        rewardAmount?.Owner.Active = true;
        // Not ready, yet no time is left to count: a timer would have nothing to wait for, so the
        // poll takes over.
        if (left < 1)
        {
            Poll();
            return;
        }
        // The timer gets one second more than is left, 31 for 30. Its action is Sync, so the
        // manager is asked again and the timer alone never enables the button.
        countDown.SetTimer(left + 1, invisibleTimeout: 0, hideSeconds: false, errorButton: null);
        countDown.SetSyncAction(Sync);
    }

    // On the game's own object: this one may be hidden, and hidden objects run nothing.
    void Poll()
    {
        // Stopping the earlier routine keeps one poll per button, however often Sync runs.
        poll.Stop();
        poll = CommonScript.StartCoroutine(CheckVisibility());
    }

    IEnumerator CheckVisibility()
    {
        // Waits before it first asks, so an ad that comes 12 seconds after the start is seen at
        // about 15. A status other than ShowDisabled ends the loop, even one that is not ready
        // yet.
        do yield return Wait.For(PollSeconds);
        while (!IsDestroyed && EngineAdManager.IsReady(place) == AdsStatus.ShowDisabled);
        // Must stay the last step: it may call Poll, which stops this very routine and starts a
        // new one.
        SyncVisibility();
    }

    /// <summary>Hides the button.</summary>
    public void Remove() => Owner.Active = false;

    public void OnClick()
    {
        if (The.config.HasFlag(Flag.Mirelglow))
            foreach (var popup in IngamePopupGeneral.popups.ToArray()) popup.SlowHide(true, Pivot.Top);
        if (EngineAdManager.IsReady(place) == AdsStatus.ShowReady)
        {
            EngineAdManager.ShowAdWhenReady(place, OnAdFinished);
            StartedWatchingRewardedAdStat.CollectStat(place, EStatisticScreenName.WorldMap, EStatisticReward.Rubies,
                EngineAdManager.GetRewardAmount(place));
        }
        else
        {
            SmallItemPopup.Tell(Icons.Gift, Localization.Get("VideoWatchedBeforeHeader"), Localization.Get("VideoWatchedDescr"));
        }
        SyncVisibility();
    }

    void OnAdFinished(bool result)
    {
        if (result)
        {
            // Pays first and without a look at IsDestroyed, so a button that is gone by now still
            // gives the reward. The text is used only if the larger popup can't show it.
            string text = EngineAdManager.Reward(place);
            if (CustomContentPopup.PopupExists() && CustomContentPopup.CustomPopupExists(CustomPopupTab.Tab7))
                CustomContentPopup.ShowPage<VideoadsRewardPopup>(CustomPopupTab.Tab7, instant: false)
                    ?.Init(EngineAdManager.GetRewardAmount(place), null, autoclose: false);
            else
                SmallItemPopup.Tell(Icons.Ruby, Localization.Get("VideoWatchedHeader"), text);
            VideoStateChange();
        }
        Sync();
    }
}
