using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The steps of a script. Each is a routine that ends when its motion and its wait are over; all times are game seconds.
public abstract partial class ComixAbstract
{
    const float HurriedSeconds = 0.001f, BalloonRise = 50, LabelOffsetZ = -5;
    static readonly Vector3 pageExit = new(0, 2000, 0);

    // The latest of their kind: only these are hurried.
    Tween? tweenPos, tweenAlpha;
    RoutineHandle pageTime;
    bool isHurried;

    bool IsMoving => tweenPos.Alive() is { ActiveAndEnabled: true } || tweenAlpha.Alive() is { ActiveAndEnabled: true };

    /// <summary>The page before it fades, or also slides away, and is gone for good.</summary>
    public IEnumerator ShowPage(int pageNr, float animTime, bool alpha)
    {
        if (activePage != NoPage && comixPages[activePage].Alive() is { } old)
        {
            if (!alpha) tweenPos = Timed(TweenPosition.Begin(old, animTime, pageExit), 0);
            foreach (var panel in old.AllInChildren<Panel>())
            {
                tweenAlpha = Timed(TweenAlpha.Begin(panel.Owner, animTime, 0), 0);
                tweenAlpha.Method = EaseMethod.EaseIn;
                tweenAlpha.OnFinished.SetOnce(() => Destroy(panel.Alive()?.Owner));
            }
            foreach (var effect in old.AllInChildren<ParticleEffect>()) effect.Color = Color.Clear;
        }
        if (pageNr != NoPage)
        {
            comixPages[pageNr].LocalPosition = Vector3.Zero;
            comixPages[pageNr].Active = true;
        }
        activePage = pageNr;
        OnCheckSkipStepButton();
        while (IsMoving || pageTime.IsRunning) yield return null;
    }

    /// <summary>Slides in from the upper left.</summary>
    public IEnumerator ShowFrame(int frameNr) =>
        ShowFrame(frameNr, new Vector2(-2000, 775), alpha: false, delayBefore: 0, delayAfter: 1, animTime: 0.6f);

    /// <param name="alpha">It fades in where it stands; otherwise it slides in from the start position.</param>
    public IEnumerator ShowFrame(int frameNr, Vector2 startPosition, bool alpha, float delayBefore, float delayAfter, float animTime)
    {
        var frame = GetFrame(frameNr) ?? throw new InvalidOperationException($"The comic {Name} has no frame {frameNr}.");
        (frame.Owner.Active, frame.Alpha) = (true, 1);
        if (alpha) FadeIn(frame, delayBefore, animTime);
        else SlideIn(frame.Owner, startPosition, delayBefore, animTime);
        return Rest(delayAfter);
    }

    /// <param name="tweenBubble">It rises a little while it fades in.</param>
    public IEnumerator ShowBubble(int bubbleNr, bool tweenBubble, float delayBefore, float delayAfter, float animTime)
    {
        if (dialogBaloons.ElementAtOrDefault(bubbleNr).Alive() is not { } balloon) yield break;
        var label = balloon.Child("Label");
        label?.LocalPosition += new Vector3(0, 0, LabelOffsetZ);
        if (label?.Get<Typewriter>() is { } writer) SetTypewriter(writer);
        else CancelTypewriter();
        balloon.Active = true;
        if (balloon.Get<Panel>() is { } panel) FadeIn(panel, delayBefore, animTime);
        SlideIn(balloon, balloon.LocalPosition.AsVector2() - new Vector2(0, tweenBubble ? BalloonRise : 0), delayBefore, animTime);
        yield return Rest(delayAfter);
    }

    /// <param name="waitName">Only for the script's reader.</param>
    public IEnumerator WaitForPage(float timeToWait, string waitName = "")
    {
        pageTime = StartRoutine(PageTimeRoutine(timeToWait));
        while (pageTime.IsRunning) yield return null;
    }

    static IEnumerator PageTimeRoutine(float seconds) { yield return Wait.For(seconds); }

    /// <summary>A first tap completes a text that is being written; any other ends the present step.</summary>
    public virtual void SkipComixStep()
    {
        if (currentTypewriter.Alive() is { IsWriting: true })
        {
            CancelTypewriter();
            return;
        }
        Hurry(tweenPos);
        Hurry(tweenAlpha);
        isHurried = true;
        pageTime.Stop();
    }

    static void Hurry(Tween? tween)
    {
        if (tween.Alive() is not { Enabled: true } running) return;
        running.Delay = 0;
        running.Duration = HurriedSeconds;
        running.Reset();
    }

    // A step that was hurried does without its wait.
    IEnumerator Rest(float seconds)
    {
        isHurried = false;
        while (IsMoving) yield return null;
        if (seconds > 0 && !isHurried) yield return WaitForPage(seconds);
    }

    void FadeIn(Region region, float delay, float seconds)
    {
        region.Alpha = 0;
        tweenAlpha = Timed(TweenAlpha.Begin(region.Owner, seconds, 1), delay);
    }

    void SlideIn(SceneObject thing, Vector2 start, float delay, float seconds)
    {
        var rest = thing.LocalPosition;
        thing.LocalPosition = new Vector3(start, rest.Z);
        tweenPos = Timed(TweenPosition.Begin(thing, seconds, rest), delay);
    }

    static Tween Timed(Tween tween, float delay)
    {
        (tween.Delay, tween.ScaledTime) = (delay, true);
        return tween;
    }
}
