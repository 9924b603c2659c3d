using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>A ring that fills over something in the scene, with the percent or the time left.</summary>
public sealed class ProgressBarRadial : Component
{
    const int Hour = 3600, LongestTime = 16;

    public SpriteWidget? circularSlider;
    public LabelWidget? label;

    protected override void OnSceneStart()
    {
        if (circularSlider != null) circularSlider.FillAmount = 0;
    }

    /// <summary>Stays over the target on the screen.</summary>
    public void Init(SceneObject parent, SceneObject target)
    {
        if (Get<FollowWorldTarget>() is not { } follower)
        {
            Destroy(Owner);
            return;
        }
        follower.target = target;
        Owner.SetParent(parent, keepWorld: false);
        (Owner.LocalPosition, Owner.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void ShowProgress(float percent)
    {
        percent = Math.Clamp(percent, 0, 100);
        Show((int)percent + "%", isFilling: true);
        if (circularSlider != null) circularSlider.FillAmount = percent / 100;
    }

    public void ShowProgressInTime(float secondsLeft)
    {
        var (hours, seconds) = Math.DivRem((int)secondsLeft, Hour);
        Span<char> time = stackalloc char[LongestTime];
        int length;
        if (hours > 0) time.TryWrite(CultureInfo.InvariantCulture, $"{hours:00}:{seconds / 60:00}:{seconds % 60:00}", out length);
        else time.TryWrite(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}", out length);
        Show(time[..length], isFilling: false);
    }

    public void ShowProgressString(string text) => Show(text, isFilling: false);

    void Show(ReadOnlySpan<char> text, bool isFilling)
    {
        if (circularSlider != null) circularSlider.Enabled = isFilling;
        if (label != null) label.Write(text);
    }
}
