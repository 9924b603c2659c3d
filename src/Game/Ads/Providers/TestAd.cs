using System.Globalization;

namespace Mirelglow;

/// <summary>A page in place of an advertisement. It covers everything, counts down, and can be left early without a reward.</summary>
[HookOrder(-100)]
public sealed class TestAd : Component
{
    public Button? closeButton, rewardButton;
    /// <summary>The seconds that are left.</summary>
    public LabelWidget? countdown;
    public SceneObject? rewardHint;
    public float seconds = 5;

    RealTimer timer = new();
    Action<bool>? closed;
    int shownSeconds = -1;
    float? leftAtPause;

    public void Begin(bool isRewarded, Action<bool> closed)
    {
        KeepAcrossScenes(Owner);
        (this.closed, timer) = (closed, new RealTimer(seconds));
        closeButton!.OnClick.Set(Close);
        rewardButton!.OnClick.Set(Close);
        rewardButton.Owner.Active = false;
        rewardHint!.Active = isRewarded;
    }

    public void Pause(bool paused)
    {
        if (leftAtPause is { } left) timer.Reset(left);
        leftAtPause = paused ? timer.Left : null;
    }

    protected override void OnFrame()
    {
        int left = (int)Math.Ceiling(leftAtPause ?? timer.Left);
        if (left != shownSeconds)
        {
            shownSeconds = left;
            countdown!.Text = left > 0 ? left.ToString(CultureInfo.InvariantCulture) : "";
            rewardButton!.Owner.Active = left == 0;
            closeButton!.Owner.Active = left > 0;
        }
        if (!Keys.Back) return;
        Keys.UseBack();
        Close();
    }

    void Close()
    {
        var tell = closed;
        closed = null;
        Destroy(Owner);
        tell?.Invoke(timer.IsEnded);
    }
}
