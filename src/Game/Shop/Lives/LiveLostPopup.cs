/*
 * Leads from a lost level to LoseLevelPopup, with a stop at a popup where the count of lives drops
 * by one. The shorter ShowPopup skips that stop when LoseLevelPopup exists; the longer one skips
 * it for unlimited lives or a missing popup. Otherwise the texts are set, the next step is hung on
 * onClose, and the animation starts. Both ways end in GoOn, which hands the caller's onClose to
 * LoseLevelPopup instead of running it here.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Counts the lives down after a lost level, in scenes without the popup that tells of the loss as well.</summary>
public sealed class LiveLostPopup : IngamePopup
{
    public required LabelWidget livesLabel;
    /// <summary>The "-1" that floats up.</summary>
    public required LabelWidget minusLiveAnim;
    /// <summary>Why the level was lost; with it the popup stays longer.</summary>
    public LabelWidget? loseTextLabel;
    public LabelWidget? descLabel;

    static readonly Vector3 minusEnd = new(-48, 60, 0);

    public static bool PopupExists() => PopupManager.PopupExists<LiveLostPopup>();

    public static void ShowPopup(LostCondition lostCondition, Action? onClose)
    {
        if (LoseLevelPopup.PopupExists()) GoOn(lostCondition, onClose);
        else ShowPopup(lostCondition, Wealth.GetLives(addFakeLive: false), Wealth.HasUnlimitedLives(), onClose);
    }

    public static void ShowPopup(LostCondition lostCondition, int lives, bool hasUnlimitedLives, Action? onClose)
    {
        if (!PopupExists()) Log.Warning($"LiveLostPopup is null, while losing: {lostCondition} - Lives: {lives} VIP:{hasUnlimitedLives}");
        // Unlimited lives are tested first, so that no popup is fetched when there is no loss to
        // count.
        if (hasUnlimitedLives || PrefabLibrary.GetPopupIfAny<LiveLostPopup>() is not { } popup)
        {
            GoOn(lostCondition, onClose);
            return;
        }
        popup.SetLivesLeft(lostCondition, lives);
        popup.onClose = () => GoOn(lostCondition, onClose);
        LevelPausePopup.CloseInstance();
        popup.StartAnimation();
    }

    static void GoOn(LostCondition lostCondition, Action? onClose) =>
        LoseLevelPopup.ShowPopup(lostCondition, onClose ?? (() => ReplayOrLeave(lostCondition)));

    static void ReplayOrLeave(LostCondition lostCondition)
    {
        // ManualLost quits even with lives left; another loss replays as long as IsLivesOk holds.
        if (Wealth.IsLivesOk() && lostCondition != LostCondition.ManualLost) The.scenesLogic.Replay();
        else The.scenesLogic.QuitGame();
    }

    void SetLivesLeft(LostCondition lostCondition, int lives)
    {
        descLabel?.Text = Localization.Format("LuckNextTime", LanguageUtils.GetGender(Friends.GetMyGender()));
        loseTextLabel?.Text = Localization.Get(EnumText.Name(lostCondition));
        bool hasReason = loseTextLabel != null;
        float seconds = MillisecondsToRead(hasReason) / 1000f;
        int millisecondsBeforeLoss = hasReason ? 1400 : 700;
        minusLiveAnim.Text = "-1";
        minusLiveAnim.Alpha = 0;
        // The given number already lacks the lost life: with lives at 4 the label begins at 5 and
        // drops to 4 after 700 ms, or after 1400 ms where a reason is shown too.
        livesLabel.Text = Localization.Format("LivesLeftSimple", lives + 1);
        UIUtils.SetTimeout(() =>
        {
            // Nothing here cancels the timeout when the popup goes, so the widgets may be gone by
            // now.
            if (IsDestroyed) return;
            livesLabel.Text = Localization.Format("LivesLeftSimple", lives);
            TweenAlpha.Begin(minusLiveAnim.Owner, seconds / 3, 1);
            TweenPosition.Begin(minusLiveAnim.Owner, seconds, minusEnd);
        }, millisecondsBeforeLoss, "LiveLostAnimation1");
        CloseWhenRead(hasReason, "LiveLostAnimationAutoClose");
    }
}
