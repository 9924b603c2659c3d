/*
 * Shows the first reward of a finished bonus level and lets the player gain a second helping by
 * watching a video. ManualStart picks the reward, fills the texts and decides whether the button
 * appears; a click runs the ad, whose callback grants the reward and updates the button. Both
 * steps share levelReward: while it is null the button stays hidden and a click does nothing.
 */
namespace Mirelglow;

/// <summary>The result of a bonus level, with its prize and a video that doubles it.</summary>
public sealed class PopupBonusPassed : WinLevelPopup
{
    public LabelWidget? RewardTxt, RewardFullTxt, RewardAmount;
    public SpriteWidget? RewardIcon;
    public Button? DoubleRewardButton;

    [NotStored] public Reward? levelReward;

    /// <summary>A bonus level has neither friends' scores nor anything to share.</summary>
    public override int GetMinVersion() => 0;

    static bool IsVideoReady => EngineAdManager.IsReady(VideoAdsPlace.DoubleReward) == AdsStatus.ShowReady;

    protected override void ManualStart()
    {
        base.ManualStart();
        levelReward = currentLevel?.levelParameters?.rewards.FirstOrDefault();
        RewardLevelStart.ShowReward(levelReward, RewardTxt, RewardFullTxt, RewardIcon, RewardAmount);
        // Runs after ShowReward, which is given the same label, so that the name set here is the
        // one that stays.
        if (levelReward != null)
            RewardTxt?.Text = RewardHelper.GetRewardName(new BonusResponse(levelReward), icons: false,
                addAmount: false, overrideIcons: true);

        if (DoubleRewardButton is not { } button) return;
        button.Owner.Active = levelReward != null && IsVideoReady && !ProgressLogic.IsRewardAlreadyReceived(currentLevel);
        // Removing first keeps a single handler if ManualStart runs again, so one click asks for
        // one ad.
        button.OnClick.Remove(OnDoubleRewardClicked);
        button.OnClick.Add(OnDoubleRewardClicked);
    }

    public void OnDoubleRewardClicked()
    {
        if (currentLevel is not { } level || levelReward is not { } reward) return;
        EngineAdManager.ShowAd(VideoAdsPlace.DoubleReward, watched =>
        {
            if (watched)
            {
                GlobalLogic.ApplyReward(level, level.firstCompletion);
                SmallItemPopup.ShowPopup(RewardHelper.GetRewardSpriteName(reward), Localization.Get("GotDoubleReward"), null);
            }
            // The button may be gone when the ad ends, hence Alive. An unwatched ad leaves it up
            // while another video is ready.
            DoubleRewardButton.Alive()?.Owner.Active = !watched && IsVideoReady;
        });
    }
}
