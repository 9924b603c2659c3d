/*
 * Shows the calendar with today's bonus marked and offers to claim it, share it or double it by a
 * video. ShowPopup fills the popup through SetBonus before it is animated; the buttons then work
 * on the fields set there. Claiming and sharing go through TryClose, and the first payment is left
 * to the callback run on closing. Only a watched video pays here, a second time, in PayAgain.
 * Claiming or doubling leads on to DailyBonusCollectPopup.
 */
namespace Mirelglow;

/// <summary>The calendar of daily bonuses with today's. However it is left, whoever opened it pays.</summary>
public sealed class DailyBonusPopup : IngamePopup
{
    const VideoAdsPlace DoublingPlace = VideoAdsPlace.DoubleReward;

    public List<DailyBonusButton> Days = [];
    public LabelWidget? HeaderLabel, RewardLabel;
    public List<RewardsBigIcons> icons = [];
    /// <summary>Is put on today's button.</summary>
    public SceneObject? todaysParticles;

    public List<Button> claimRewardButtons = [];
    public Button? DoubleBonusVideoAd;
    /// <summary>The first where the player can share, else the second.</summary>
    public SceneObject? ShareButtons, CloseButtons;
    public Grid? ButtonGrid;

    /// <summary>
    /// Null until SetBonus has run, which has to be before any button is pressed.
    /// </summary>
    BonusResponse bonus = null!;
    DailyBonusConfig? todaysBonus;
    int today;

    protected override bool HidesInterface => The.config.HasFlag(Flag.Mirelglow);

    public static void ShowPopup(BonusResponse bonusResponse, Action? onCloseAction)
    {
        if (BonusPopup.Take<DailyBonusPopup>(onCloseAction) is not { } popup) return;
        popup.SetBonus(bonusResponse);
        popup.StartAnimation();
    }

    public void SetBonus(BonusResponse shown)
    {
        (bonus, todaysBonus) = (shown, shown.config);
        // Sharing reads the field bonus, so it can't come before the assignment above.
        if (Share.AutoShare()) ShareActionAutomatic(true);
        BindButtons();
        RewardLabel?.Text = RewardHelper.GetRewardName(bonus, icons: true, addAmount: true);
        RewardsBigIcons.Set(icons, bonus);
        // Folds a day beyond the calendar back into it and also writes it into the caller's
        // response: with 7 buttons day 9 becomes 2, and the header says 3. Without buttons the day
        // stays as it is, since a remainder by 0 would throw.
        today = Days.Count > 0 ? bonus.day %= Days.Count : bonus.day;
        HeaderLabel?.Text = Localization.Format("DailyCongratsDescrLong", today + 1);
        foreach (var button in Days)
        {
            button.SetConfig(todaysBonus);
            if (button.day < today) button.SetPastDesign();
            else if (button.day > today) button.SetFutureDesign();
            else
            {
                button.SetTodaysDesign();
                if (todaysParticles != null)
                {
                    // Local positions match only if the particles and the button have the same
                    // parent.
                    todaysParticles.LocalPosition = button.Owner.LocalPosition;
                    todaysParticles.Active = true;
                }
            }
        }
    }

    void BindButtons()
    {
        foreach (var button in claimRewardButtons) button.OnClick.Set(ClaimBonus);
        // Escape claims too, so leaving that way also leads to the show.
        SetOnEscapeAction(ClaimBonus);
        DoubleBonusVideoAd?.OnClick.Set(OnDoubleRewardClicked);
        ShareButtons?.Get<ShareButtons>()?.SyncShareButton(ShareAction);
        // Without share buttons the answer is false, so the close buttons appear and the player
        // always has one of the two groups where both exist.
        bool canShare = ShareButtons != null && Share.CanShare();
        ShareButtons?.Active = canShare;
        CloseButtons?.Active = !canShare;
        SyncVideoButton();
    }

    protected override void ManualAwake() => VideoAdButton.onChangeVideoButtonState += SyncVideoButton;
    /// <summary>
    /// The event belongs to the type and would otherwise keep calling a destroyed popup.
    /// </summary>
    protected override void ManualOnDestroy() => VideoAdButton.onChangeVideoButtonState -= SyncVideoButton;

    public void SyncVideoButton()
    {
        DoubleBonusVideoAd?.Owner.Active = EngineAdManager.IsReady(DoublingPlace) == AdsStatus.ShowReady;
        // Comes after the button was shown or hidden, so that the grid is laid out for those now
        // visible.
        RepositionButtons();
    }

    public void RepositionButtons() => ButtonGrid?.Reposition();

    public void ClaimBonus()
    {
        // The next bonus waits for the end of the show.
        if (TryClose()) DailyBonusCollectPopup.ShowPopup(todaysBonus, today, Integration.ShowGiftsAndBonusesPopup, doubleReward: false);
    }

    public void ShareAction()
    {
        // Only the press that really closes the popup shares; a repeated one does nothing. No
        // collecting show follows.
        if (TryClose()) ShareActionAutomatic(false);
    }

    public void ShareActionAutomatic(bool automatic) => Share.ShareBonus(bonus, automatic);

    public void OnDoubleRewardClicked()
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        // It stays open behind the video: who closes that early may try again.
        EngineAdManager.ShowAd(DoublingPlace, isWatched =>
        {
            if (!isWatched) return;
            // The popup may be gone by the end of the video. The reward for watching is paid all
            // the same, so PayAgain doesn't depend on the closing.
            this.Alive()?.TryClose();
            PayAgain();
        });
    }

    void PayAgain()
    {
        // Adds the bonus once more to what closing pays: 30 rubies become 60.
        GlobalLogic.ApplyBonusIfPossible(bonus);
        // Checked first, because ShowPopup would otherwise only run its callback, and the player
        // would see nothing of the doubled reward.
        if (PopupManager.PopupExists<DailyBonusCollectPopup>())
        {
            DailyBonusCollectPopup.ShowPopup(todaysBonus, today, Integration.ShowGiftsAndBonusesPopup, doubleReward: true);
            return;
        }
        Log.Warning("DailyBonusPopup: You could've had cool lookin reward collect popup, but you decided not to make one!! Shame!");
        SmallItemPopup.ShowPopup(RewardHelper.GetRewardSpriteName(bonus), Localization.Get("GotDoubleReward"), null);
    }
}
