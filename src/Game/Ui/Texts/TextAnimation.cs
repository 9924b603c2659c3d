/*
 * Runs a short text from its pop to its end and calls onFinished once. StartAnimation moves and
 * scales the label, while ResetAlpha restores its opacity and sets up the fade. The end can come
 * from the fade, from destroyTimer in OnFrame or from the object's destruction; all of them go
 * through Finish. SetColor should come before StartAnimation, because colorKind takes part in the
 * starting place.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Words that pop up, rise and fade, and tell when they are done. They follow the game's time.</summary>
public class TextAnimation : Component
{
    const float FadeTime = 0.4f, PopTime = 0.4f, FontPopTime = 1;
    const int Rows = 4, RowHeight = 8, FirstRow = -12, ColorStep = 12;

    /// <summary>
    /// Kept in the current host's state rather than in a static field, so all texts of one host
    /// share the count.
    /// </summary>
    sealed class Counter
    {
        public int Count;
    }

    /// <summary>For <see cref="SetColor"/>.</summary>
    public List<Color> colors = [], outlines = [];
    public required LabelWidget textKit;
    /// <summary>Fades with the text.</summary>
    public Widget? back;
    public bool alphaAnimations = true;
    public float offsetMultiply = 1;
    /// <summary>In units of the interface.</summary>
    public float rise = 70;
    /// <summary>Seconds.</summary>
    public float animDuration = 1;

    [NotStored] public float startAlpha = 1, startEffectAlpha = 1;
    [NotStored] public bool alive, followTarget;
    [NotStored] public Timer? destroyTimer;
    [NotStored] public int colorKind;
    /// <summary>Once, at the end.</summary>
    [NotStored] public Action? onFinished;

    /// <summary>How many places have been handed out.</summary>
    public static int count { get => Host.Current.State<Counter>().Count; private set => Host.Current.State<Counter>().Count = value; }

    protected override void OnCreated()
    {
        // Remembered before any fade lowers them, so that ResetAlpha can bring them back.
        startEffectAlpha = textKit.EffectColor.A;
        startAlpha = textKit.Alpha;
    }

    protected override void OnSceneStart()
    {
        // Reset comes here too: it renews only the timer and alive, not the opacity or onFinished.
        destroyTimer = new Timer(animDuration);
        alive = true;
    }

    protected override void OnFrame()
    {
        if (alive && destroyTimer is { IsEnded: true }) Close();
    }

    protected override void OnDestroyed()
    {
        // A text destroyed early still tells its listener.
        if (alive) Close();
    }

    public void Close()
    {
        // Cleared before the callback, which thus finds the text idle; OnDestroyed will not close
        // it a second time.
        alive = false;
        Finish();
    }

    void Finish()
    {
        var action = onFinished;
        // Emptied before the call: a second end finds nothing to run, and the action may set a new
        // onFinished for the next life.
        onFinished = null;
        action?.Invoke();
    }

    public bool IsIdle() => !alive;

    /// <summary>Begins a new life, as after its creation.</summary>
    public void Reset() => OnSceneStart();

    public void SetText(string newText, bool resetAlpha)
    {
        if (resetAlpha) ResetAlpha();
        textKit.Text = newText;
    }

    /// <summary>Shows the text fully and lets it fade at the end of its time.</summary>
    public virtual void ResetAlpha()
    {
        // Without a fade, the end comes from the timer or from destruction.
        if (!GlobalSetup.alphaAnimations || !alphaAnimations) return;
        textKit.EffectColor = textKit.EffectColor.WithAlpha(startEffectAlpha);
        textKit.EffectColorBottom = textKit.EffectColorBottom.WithAlpha(startEffectAlpha);
        // This calls Finish and not Close, so alive stays true until the timer ends.
        FadeOut(textKit).OnFinished.SetOnce(Finish);
        if (back != null) FadeOut(back);
        // The outline has an opacity of its own and needs its own fade, timed like the text's.
        var effect = TweenLabelEffectAlpha.Begin(textKit.Owner, FadeTime, 0);
        effect.from = startEffectAlpha;
        effect.Delay = animDuration - FadeTime;
        effect.ScaledTime = true;
        textKit.Alpha = startAlpha;
    }

    TweenAlpha FadeOut(Widget widget)
    {
        var fade = TweenAlpha.Begin(widget.Owner, FadeTime, 0);
        // The back starts from the text's opacity too, not from its own.
        fade.from = startAlpha;
        // Ends the fade together with the animation: with a duration of 1, it waits 0.6 seconds
        // and fades for 0.4.
        fade.Delay = animDuration - FadeTime;
        fade.ScaledTime = true;
        return fade;
    }

    public virtual void StartAnimation(bool follow)
    {
        followTarget = follow;
        // Asked for once and used for both ends of the flight, since each call hands out another
        // place.
        var offset = GetPositionOffset();
        var flight = TweenPosition.Begin(textKit.Owner, animDuration, offset + new Vector3(0, rise, 0));
        (flight.from, flight.ScaledTime) = (offset, true);
        var pop = TweenScale.Begin(textKit.Owner, PopTime, Vector3.One);
        pop.from = Vector3.Zero;
        pop.Method = EaseMethod.BounceIn;
        pop.ScaledTime = true;
    }

    /// <summary>Texts that follow each other closely stand in rows, each colour in its own.</summary>
    public Vector3 GetPositionOffset() => new Vector3(0, ++count % Rows * RowHeight + FirstRow + colorKind * ColorStep, 0) * offsetMultiply;

    public void SetColor(int newColor)
    {
        colorKind = newColor;
        // Colours repeat, but colorKind keeps the full number: with three colours, 7 takes the
        // colour at index 1 and still moves the text by 7 steps. Without colours, -1 leaves the
        // label's look alone.
        int index = colors.Count > 0 ? newColor % colors.Count : -1;
        if (index >= 0) textKit.GradientBottom = colors[index];
        if (index >= 0 && index < outlines.Count) textKit.EffectColor = textKit.EffectColorBottom = outlines[index];
    }

    public void SetFontSize(float size)
    {
        // Cuts off the fraction: 24.9 becomes 24.
        textKit.FontSize = (int)size;
        var pop = TweenScale.Begin(textKit.Owner, FontPopTime, Vector3.One);
        pop.from = new Vector3(1.3f);
        pop.Method = EaseMethod.BounceIn;
        pop.ScaledTime = true;
    }

    /// <param name="position">In the world of the board or the map.</param>
    public void SetPosition(Vector3 position)
    {
        Owner.Position = GuiBase.SetPosition(new Vector2(position.X, position.Y));
        // Puts the text back into its parent's plane, whatever depth the conversion gave.
        Owner.LocalPosition = Owner.LocalPosition with { Z = 0 };
    }

    public void UpdateInitialPosition(Vector3 position) => SetPosition(position);
}
