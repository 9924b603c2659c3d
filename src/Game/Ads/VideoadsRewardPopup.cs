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

    string? ownIcon;

    /// <param name="iconName">None for the picture that the page was made with.</param>
    public void Init(int rewardAmount, string? iconName, bool autoclose)
    {
        rewardAmountLabel!.Text = "+" + Numbers.Write(rewardAmount);
        // The page is shown again and again.
        ownIcon ??= icon?.SpriteName;
        icon?.SpriteName = iconName ?? ownIcon!;
        closeText?.Active = !autoclose;
        TweenAlpha.Begin(Owner, 0, 0);
        UIUtils.SetTimeout(() =>
        {
            if (!IsDestroyed) TweenAlpha.Begin(Owner, FadeSeconds, 1);
        }, DelayMilliseconds, nameof(VideoadsRewardPopup));
    }
}
