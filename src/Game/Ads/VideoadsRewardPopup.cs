/*
 * Fills in the reward and then fades the popup in: Init makes it transparent at once, waits 200 ms
 * and takes another 0.2 seconds to full view. It closes nothing itself; autoclose only hides the
 * hint about tapping.
 */
namespace Mirelglow;

/// <summary>Shows what a video has earned.</summary>
public sealed class VideoadsRewardPopup : Component
{
    const int DelayMilliseconds = 200;
    const float FadeSeconds = 0.2f;

    public LabelWidget? rewardAmountLabel;
    public SpriteWidget? icon;
    /// <summary>Says that a tap closes it.</summary>
    public SceneObject? closeText;

    public void Init(int rewardAmount, string? iconName, bool autoclose)
    {
        rewardAmountLabel!.Text = "+" + Numbers.Write(rewardAmount);
        if (iconName != null && icon != null) icon.SpriteName = iconName;
        if (autoclose && closeText != null) closeText.Active = false;
        TweenAlpha.Begin(Owner, 0, 0);
        UIUtils.SetTimeout(() =>
        {
            // The popup may be destroyed during the delay, and then there is nothing left to fade.
            if (!IsDestroyed) TweenAlpha.Begin(Owner, FadeSeconds, 1);
        }, DelayMilliseconds, nameof(VideoadsRewardPopup));
    }
}
