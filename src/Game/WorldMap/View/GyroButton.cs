namespace Mirelglow;

/// <summary>Chooses whether a round map turns by swipes or with the device. Hidden where there is no such choice.</summary>
public sealed class GyroButton : Component
{
    public Button? button;
    public SpriteWidget? sprite;

    public static GyroButton? instance => Current<GyroButton>.Value;

    protected override void OnCreated() => Current<GyroButton>.Value = this;

    protected override void OnSceneStart()
    {
        if (!Gyroscope.IsPresent || CampaignMapEngine.instance is { mapVolume: MapVolume._2D }) Owner.Active = false;
    }

    /// <summary>The picture is that of the other mode, to which a press leads.</summary>
    public void Show(int mode)
    {
        if (sprite != null) UIUtils.SetSpriteName(sprite.Owner, mode == Gyro.GyroscopeMode ? "btn_swipe_noglow" : "btn_gyro_noglow");
    }
}
