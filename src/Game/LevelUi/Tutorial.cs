/*
 * Keeps whether a lesson runs in tutorialStep alone: any number, 0 included, means active, and
 * DisableTutorial ends it by setting null. Both ShowTutorialAtStart and CreateTutorial answer
 * false and leave the step unchanged.
 */
namespace Mirelglow;

/// <summary>Leads through the first moves of a level.</summary>
public class Tutorial : Component
{
    /// <summary>None: no lesson runs.</summary>
    [NotStored] public int? tutorialStep;

    public bool IsActive => tutorialStep != null;
    public bool ShowTutorialAtStart() => false;
    public bool CreateTutorial(bool shouldGiveFreeBoosters) => false;
    public void DisableTutorial() => tutorialStep = null;
    public void ClearTutorialFade() { }
    public void CheckNextOnCandyMove() { }
    public void CheckFinger(List<CandyObject> hint) { }
    public void ShowFingerForBooster(SpellKind spell) { }
    public void CheckNextOnBoosterCast(SpellKind spell) { }
}
