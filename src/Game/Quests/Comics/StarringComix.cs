/*
 * Runs the credits as one routine that pairs page n with frame n: the page shows, a pause follows,
 * then the frame fades in and is held. Finish fades the last page and runs onFinish.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The credits: each page comes up, and then its one frame fades in.</summary>
public sealed class StarringComix : ComixAbstract
{
    const int TitlePage = 3, SlowPage = 8;
    const float SecondsBetweenPages = 2.2f, SecondsOfFrame = 3.6f, FadeSeconds = 0.7f;

    /// <summary>The scene's music.</summary>
    public List<PrefabConfig> prefabConfig = [];

    public override void StartLevelComix()
    {
        PrefabLibrary.Add(prefabConfig);
        Music.Play(MusicTrackKind.Starring);
        StartRoutine(ScriptRoutine());
    }

    IEnumerator ScriptRoutine()
    {
        yield return WaitForPage(1.3f);
        // No page is up yet, so nothing has to fade and a time of 0 will do.
        yield return ShowPage(0, animTime: 0, alpha: true);
        yield return FadeInFrame(0, 4.2f);
        for (int page = 1; page < comixPages.Count; page++)
        {
            yield return ShowPage(page, animTime: 1, alpha: true);
            // The page stands without its frame for this long. Unhurried, page 4 takes about 1 +
            // 2.2 + 0.7 + 3.6 = 7.5 seconds.
            yield return WaitForPage(page switch { 2 or TitlePage => 2, SlowPage => 4, _ => SecondsBetweenPages });
            // Not waited for, so the letters spread while the frame shows: 6.7 seconds cover its
            // fade of 0.7, its 5 seconds and the 1 second in which the page fades.
            if (page == TitlePage) FrameCustomAnimation(page, 6.7f, new Vector3(20, 0, 0), LineSpacingAnimation);
            yield return FadeInFrame(page, page == TitlePage ? 5 : SecondsOfFrame);
        }
        Finish();
    }

    /// <summary>
    /// The start position goes unused when fading, and secondsShown counts from the end of the
    /// fade.
    /// </summary>
    IEnumerator FadeInFrame(int frame, float secondsShown) =>
        ShowFrame(frame, Vector2.Zero, alpha: true, delayBefore: 0, secondsShown, FadeSeconds);

    public void FrameCustomAnimation(int frameNr, float time, Vector3 value, Action<float, Vector3, SceneObject> action) =>
        action(time, value, GetFrameTransform(frameNr)!);

    /// <summary>The letters of the first label move apart.</summary>
    public static void LineSpacingAnimation(float time, Vector3 value, SceneObject o)
    {
        // The spread starts before ShowFrame switches the frame on, so inactive labels have to be
        // found too.
        if (o.InChildren<LabelWidget>(inactiveToo: true) is not { } label) return;
        var spread = TweenLabelSpacing.Begin(label, time, value.AsVector2());
        spread.Method = EaseMethod.EaseOut;
        spread.SteeperCurves = true;
    }
}
