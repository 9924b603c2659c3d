using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The finger that shows what to do.
public partial class Tutorial
{
    const float MoveSeconds = 0.75f, RestSeconds = 0.5f;

    /// <summary>The one shown now.</summary>
    [NotStored] public SceneObject? tutorialFinger;
    RoutineHandle fingerRoutine;

    void StopFinger()
    {
        fingerRoutine.Stop();
        if (tutorialFinger != null) Destroy(tutorialFinger);
        tutorialFinger = null;
    }

    /// <summary>The board suggests a move: the finger makes it over and over.</summary>
    public void CheckFinger(List<CandyObject> hint)
    {
        // The finger that is there follows the hint by itself.
        if (!IsMasking || fingerRoutine.IsRunning && tutorialFinger != null) return;
        bool isBooster = IsBoosterTutorial(currentStep);
        Log.Info("Is not booster tutorial: " + !isBooster);
        if (isBooster) return;
        StopFinger();
        if (GamePrefabs.instance?.tutorialFinger.Alive() is not { } template) Log.Error("Tutorial finger is null!");
        else if (hint.Count == 0) Log.Error("Hint count = 0. Unable to get position for tutorialFinger");
        else
        {
            tutorialFinger = Board.AddChild(template, Vector3.Zero);
            fingerRoutine = StartRoutine(FingerRoutine(hint));
        }
    }

    IEnumerator FingerRoutine(List<CandyObject> hint)
    {
        var timer = new Timer(MoveSeconds);
        while (true)
        {
            timer.endTime = Clock.Scaled + MoveSeconds;
            while (!timer.IsEnded && PlaceOf(hint, 0) is { } from && PlaceOf(hint, 1) is { } to)
            {
                if (tutorialFinger != null) tutorialFinger.LocalPosition = Vector3.Lerp(from, to, timer.GetCompletePercent());
                yield return null;
            }
            yield return Wait.For(RestSeconds);
        }
    }

    static Vector3? PlaceOf(List<CandyObject> hint, int index) => index < hint.Count ? hint[index].Alive()?.Cell?.localPosition : null;

    /// <summary>Points at the first square on which the booster can be used.</summary>
    public void ShowFingerForBooster(SpellKind spell)
    {
        if (GamePrefabs.instance is not { } prefabs
            || (prefabs.tutorialBoosterFinger.Alive() ?? prefabs.tutorialFinger.Alive()) is not { } template)
            return;
        foreach (var cell in Board.cells)
        {
            if (!CanMoveCell(cell)) continue;
            StopFinger();
            tutorialFinger = Board.AddChild(template, cell.localPosition);
            return;
        }
        // It needs no square and acts now: that is worth seeing.
        ClearTutorialFade();
    }
}
