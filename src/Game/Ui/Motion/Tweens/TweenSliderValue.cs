namespace Mirelglow;

/// <summary>Moves a progress bar and filled sprites on the object or below it together.</summary>
public sealed class TweenSliderValue : Tween
{
    const float Empty = 0.01f;

    public float from, to;
    [NotStored] public ProgressBar? mUiSlider;
    [NotStored] public SpriteWidget? mUiFilledSprite;
    public Sprite2DWidget? mUi2DSprite;

    public static TweenSliderValue Begin(SceneObject target, float duration, float value, SceneObject? eventReceiver = null,
        string callWhenFinished = "")
    {
        var tween = FindOrAdd<TweenSliderValue>(target);
        tween.GetTweenComponents();
        Begin<TweenSliderValue>(target, duration);
        (tween.from, tween.to) = (tween.Value, value);
        if (eventReceiver != null && callWhenFinished != "") (tween.Receiver, tween.FinishMessage) = (eventReceiver, callWhenFinished);
        return tween;
    }

    protected override void OnCreated() => GetTweenComponents();

    public void GetTweenComponents()
    {
        mUiSlider = Get<ProgressBar>() ?? InChildren<ProgressBar>(inactiveToo: true);
        mUiFilledSprite = Filled<SpriteWidget>(Get<SpriteWidget>());
        mUi2DSprite = Filled(mUi2DSprite.Alive());
    }

    T? Filled<T>(T? first) where T : PictureWidget =>
        first is { Kind: PictureKind.Filled }
            ? first
            : Owner.AllInChildren<T>(inactiveToo: true).Find(static picture => picture.Kind == PictureKind.Filled);

    public float Value => mUiSlider.Alive()?.Value ?? mUiFilledSprite.Alive()?.FillAmount ?? mUi2DSprite.Alive()?.FillAmount ?? 0;

    // What is empty is not drawn at all.
    protected override void OnUpdate(float factor, bool isFinished)
    {
        float value = (1 - factor) * from + factor * to;
        if (mUiSlider.Alive() is { } bar)
        {
            bar.Value = value;
            bar.Enabled = bar.Value > Empty;
        }
        Fill(mUiFilledSprite.Alive(), value);
        Fill(mUi2DSprite.Alive(), value);
    }

    static void Fill(PictureWidget? picture, float value)
    {
        if (picture == null) return;
        picture.FillAmount = value;
        picture.Enabled = picture.FillAmount > Empty;
    }
}
