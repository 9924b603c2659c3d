/*
 * Offers to open the next level to a player stuck at the furthest one. SyncSkipOffer finds the
 * place and the number of losses, and SetSkipLevelState turns them into a locked, paid or video
 * offer. The click leads through a confirmation or an ad to SkipLevelUnlockNextLevel, which takes
 * the payment, unlocks, saves and loads the map. The methods share skipTo, skipLevelCost and
 * unlockForVideo.
 */
namespace Mirelglow;

// A way past the furthest level for players who keep failing it.
public partial class DifficultySelectorPopup
{
    /// <summary>
    /// Locked and ForVideo share one number with real prices, so no price may be 0 or 1000.
    /// </summary>
    const int Locked = 0, ForVideo = 1000, LossesToOpen = 5;

    public Button? SkipLevelButton;
    public LabelWidget? SkipLevelPrice;
    /// <summary>Says what the offer is, or when it opens.</summary>
    public LabelWidget? SkipLevelLabel;
    public SpriteWidget? SkipLevelGoldIcon, SkipLevelLockIcon, SkipLevelVideoIcon;

    /// <summary>In rubies; 0 is locked and 1000 stands for a video.</summary>
    [NotStored] public int skipLevelCost;
    [NotStored] public int timesFailed;
    /// <summary>
    /// Set once a video was watched to the end; the unlock then costs no rubies.
    /// </summary>
    [NotStored] public bool unlockForVideo;
    // The place that the offer opens.
    CampaignLevelIndex? skipTo;

    void SyncSkipOffer()
    {
        if (SkipLevelButton == null || !The.config.HasFlag(Flag.SkipLevelEnabled)) return;
        skipTo = FindSkipPlace();
        if (skipTo == null) return;
        // Cannot be null here: FindSkipPlace gives a place only when the level has parameters.
        var place = currentLevel!.levelParameters!;
        timesFailed = ProgressLogic.GetLevelProgress(place.campaign, place.index)?.TimesFailed ?? 0;
        // Nobody looks for a way past a level before having lost it.
        if (timesFailed > 0) SetSkipLevelState();
    }

    /// <summary>
    /// Null means no offer: the level is the last of all, has no next one, or the next is a bonus
    /// level.
    /// </summary>
    CampaignLevelIndex? FindSkipPlace()
    {
        if (currentLevel?.levelParameters is not { } place || place.indexTotal == AllLevels.instance?.Count) return null;
        if (CampaignLevelIndex.GetNextLevelConfig(place.campaign, place.index) is not { } next) return null;
        if (ProgressLogic.GetLevelConfig(next) is not { levelParameters.levelType: not LevelType.BonusLevel }) return null;
        // A level already passed needs no skipping, so only the furthest unlocked one counts.
        bool isFurthest = ProgressLogic.GetMaxUnlockedLevelIndexInCampaign(place.campaign) == place.index;
        return isFurthest && ProgressLogic.GetRequirements(next.campaign, next.levelIndex).CanSkipToThis ? next : null;
    }

    /// <summary>The more often the player has failed, the easier the offer.</summary>
    public static int GetSkipCost(int timesFailed) => timesFailed switch
    {
        < LossesToOpen => Locked,
        < 10 => 50,
        < 20 => 30,
        _ => ForVideo,
    };

    public void SetSkipLevelState()
    {
        SkipLevelButton!.Owner.Active = true;
        skipLevelCost = GetSkipCost(timesFailed);
        if (SkipLevelLabel != null)
            SkipLevelLabel.Text = skipLevelCost == Locked
                ? Localization.Format("SkipLevelLocked", timesFailed, LossesToOpen)
                : Localization.Get("SkipLevelButton");
        switch (skipLevelCost)
        {
            // The guarded case must stand before the plain one, which would otherwise take every
            // video offer.
            case ForVideo when EngineAdManager.IsReady(VideoAdsPlace.SkipLevel) != AdsStatus.ShowReady:
                Log.Info("Video for Skip Level is not ready");
                SkipLevelButton.Owner.Active = false;
                break;
            case ForVideo:
                if (SkipLevelVideoIcon == null) break;
                SkipLevelVideoIcon.Owner.Active = true;
                SkipLevelButton.OnClick.Set(WatchVideoForSkipLevel);
                break;
            case Locked:
                SkipLevelLockIcon?.Owner.Active = true;
                SkipLevelButton.IsEnabled = false;
                break;
            default:
                if (SkipLevelPrice != null) (SkipLevelPrice.Owner.Active, SkipLevelPrice.Text) = (true, $"{skipLevelCost}");
                SkipLevelGoldIcon?.Owner.Active = true;
                SkipLevelButton.OnClick.Set(TrySkipLevel);
                break;
        }
    }

    public void TrySkipLevel() => SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.Gold, IconSize.Normal),
        Localization.Get("SkipLevelButton"), Localization.Get("AreYouSureExitMainMenu"),
        Localization.Get("ConfirmButtonYes"), SkipLevelUnlockNextLevel, Localization.Get("ConfirmButtonNo"), onClose);

    public void WatchVideoForSkipLevel() => EngineAdManager.ShowAd(VideoAdsPlace.SkipLevel, watched =>
    {
        Log.Info("Is video ad success: " + watched);
        // The popup may be gone by the time the ad ends.
        if (!watched || IsDestroyed) return;
        unlockForVideo = true;
        SkipLevelUnlockNextLevel();
    });

    public void SkipLevelUnlockNextLevel()
    {
        if (skipTo is not { } next) return;
        // The video is tested first, so Consume is not called after one. When rubies are short the
        // shop opens and skipTo stays, leaving the offer open for another try.
        if (!unlockForVideo && !Wealth.Consume(WealthType.RUBIES, skipLevelCost, TransactionType.ConvertRubies))
        {
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
            return;
        }
        // Cleared before the unlock, so a second call stops at the first check and cannot pay
        // twice.
        skipTo = null;
        ProgressLogic.UnlockLevel(next.campaign, next.levelIndex);
        // Saved before the scene changes.
        Saves.SaveProgress();
        StatisticCollector.SendEventHit("SkipLevelFor", unlockForVideo ? "videoAd" : $"{skipLevelCost}", unlockForVideo ? "" : "Ruby", -1);
        The.scenesLogic.LoadWorldMapScene();
    }
}
