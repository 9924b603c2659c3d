/*
 * Plays a comic of two pages as a single routine. Each step is yielded before the next begins, so
 * the order of the lines is the order on the screen, and Finish has to stay last.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The steps of a comic that the credits do not use.</summary>
public sealed class SampleComix : ComixAbstract
{
    public override void StartLevelComix() => StartRoutine(ScriptRoutine());

    IEnumerator ScriptRoutine()
    {
        // With no animation time the first page is there at once.
        yield return ShowPage(0, animTime: 0, alpha: true);
        yield return ShowFrame(0);
        yield return ShowBubble(0, tweenBubble: true, delayBefore: 0, delayAfter: 3, animTime: 0.3f);
        yield return ShowFrame(1, new Vector2(2000, -660), alpha: false, delayBefore: 0, delayAfter: 0.5f, animTime: 0.6f);
        yield return ShowBubble(1, tweenBubble: false, delayBefore: 0, delayAfter: 3, animTime: 0.3f);
        yield return ShowPage(1, animTime: 0.8f, alpha: false);
        yield return WaitForPage(5);
        Finish();
    }
}
