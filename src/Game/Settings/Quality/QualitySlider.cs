namespace Mirelglow;

/// <summary>Lets the player pick a level of quality. The choice counts at once, so that the screen behind shows what it means.</summary>
public sealed class QualitySlider : Component
{
    public required ProgressBar slider;
    public LabelWidget? QualityLabel;
    public Toggle? AutoDetectCheckbox;

    /// <summary>The levels begin at 0, so each is its own step.</summary>
    static int LastStep => (int)QualityLevel.Allowed(int.MaxValue);

    protected override void OnEnabled()
    {
        slider.Steps = LastStep + 1;
        slider.SetSilently((float)QualityLevel.GetLevel() / Math.Max(1, LastStep));
        slider.OnChange.Set(OnQualityChange);
        AutoDetectCheckbox?.SetSilently(QualityDetection.IsAutotuneQuality());
        AutoDetectCheckbox?.OnChange.Set(ToggleAutoDetect);
        OnLocalize();
    }

    public void OnLocalize() => QualityLabel?.Text = Localization.Format("QualityName", QualityDetection.Localize(QualityLevel.GetLevel()));

    void OnQualityChange()
    {
        QualityDetection.SetQuality((int)MathF.Round(slider.Value * LastStep), overrideQuality: true);
        OnLocalize();
    }

    void ToggleAutoDetect() => QualityDetection.SetAutotuneQuality(AutoDetectCheckbox!.Value);
}
