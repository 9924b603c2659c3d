using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>A ring that fills over something in the scene, with the percent or the time left.</summary>
public sealed class ProgressBarRadial : Component
{
    const int Hour = 3600;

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
        int seconds = (int)secondsLeft;
        string hours = seconds >= Hour ? (seconds / Hour).ToString("00", CultureInfo.InvariantCulture) + ":" : "";
        Show(string.Create(CultureInfo.InvariantCulture, $"{hours}{seconds % Hour / 60:00}:{seconds % 60:00}"), isFilling: false);
    }

    public void ShowProgressString(string text) => Show(text, isFilling: false);

    void Show(string text, bool isFilling)
    {
        if (circularSlider != null) circularSlider.Enabled = isFilling;
        if (label != null) label.Text = text;
    }
}
