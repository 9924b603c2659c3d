using System.Collections;

namespace Mirelglow;

/// <summary>
/// Leads through the first moves of a level. Each step masks the board, shows its screen, and a finger follows the move
/// that the board suggests. It goes on when the player has moved, or has used the booster that the step teaches.
/// </summary>
public partial class Tutorial : Component
{
    const float PauseBetweenSteps = 0.5f;

    /// <summary>None: no lesson runs.</summary>
    [NotStored] public int? tutorialStep;
    /// <summary>The step only explains; the whole board is free.</summary>
    [NotStored] public bool hasOnlyScreen;

    // The next step is current already, but not set up yet.
    bool isBetweenSteps;
    double beganAt;

    GameLogic Board => (GameLogic)The.gameLogicAbstract!;
    static List<TutorialStep?> Steps => The.level?.tutorial ?? [];

    public TutorialStep? currentStep => tutorialStep is { } index && index < Steps.Count ? Steps[index] : null;
    public bool IsActive => tutorialStep != null;
    /// <summary>Only some squares may move. Otherwise a board without a move is shuffled as ever, and the lesson goes on.</summary>
    public bool IsMasking => IsActive && !hasOnlyScreen && !isBetweenSteps;

    public static bool IsBoosterTutorial(TutorialStep? step) => step is { tutorialKind: TutorialKind.BoosterTutorial };
    public static SpellKind GetTutorialSpell(TutorialStep? step) => step?.spellTutorial ?? SpellKind.None;

    // A booster lesson whose booster does not wait for its square yet.
    bool AwaitsBooster => IsBoosterTutorial(currentStep) && !Board.AnyBoostersActivated();

    /// <summary>While a lesson runs, only the booster that its step asks for answers a tap.</summary>
    public bool AllowsBooster(SpellKind spell) =>
        !IsActive || !isBetweenSteps && IsBoosterTutorial(currentStep) && GetTutorialSpell(currentStep) is var taught
            && (taught == spell || taught == SpellKind.None);

    /// <summary>The booster's popup has closed. Whoever did not use it there keeps it, and plays on without the lesson.</summary>
    public void OnBoosterPopupClosed()
    {
        if (AwaitsBooster && !isBetweenSteps && !Board.castingBooster) GiveUp();
    }

    /// <summary>Whether the level has a lesson that can be shown.</summary>
    public bool ShowTutorialAtStart()
    {
        if (Steps.Count == 0 || Steps[0] is not { } first)
        {
            Log.Info("The.level.tutorial.Count = " + Steps.Count);
            return false;
        }
        if (GamePrefabsAbstract.instanceAbstract?.tutorialScreen.Alive() is not { } screen)
        {
            Log.Error("TutorialScreen in gamePrefabs is missing");
            return false;
        }
        if (IsBoosterTutorial(first) && first.spellTutorial != SpellKind.None || screen.HasTutorialKind(first.tutorialKind)) return true;
        Log.Error("tutorialScreen Has no TutorialKind: " + EnumText.Name(first.tutorialKind));
        return false;
    }

    // Authors see the lesson of their level each time they try it.
    static bool IsCampaign => The.gameKind == GameKind.Campaign;

    static void NoteTold()
    {
        if (IsCampaign) Told.Note(Lesson);
    }

    static string Lesson => $"lesson {The.level?.levelParameters?.indexTotal}";

    /// <summary>
    /// Begins with the first step. Refills are the same each time the lesson is played. Whoever tries the level again gets only its gifts.
    /// </summary>
    /// <returns>Whether a screen was shown.</returns>
    public bool CreateTutorial(bool shouldGiveFreeBoosters)
    {
        if (The.level is not { } level) return false;
        if (shouldGiveFreeBoosters)
            foreach (var gift in level.freeBoosters)
                if (gift != null) GlobalLogic.AddTempBooster(gift.spellKind, gift.count);
        if (IsCampaign && Told.Has(Lesson)) return false;
        Board.SetFixedRandom(level.tutorialRandomSeed);
        (tutorialStep, beganAt) = (0, Clock.Real);
        return SetupTutorialStep();
    }

    public void ShowNextTutorialStep()
    {
        if (tutorialStep is not { } index) return;
        NoteTold();                                                    // whoever leaves in the middle does not begin it again
        tutorialStep = index + 1;
        if (index + 1 < Steps.Count)
        {
            StartRoutine(NextStepRoutine());
            return;
        }
        DisableTutorial();
        TutorialStat.CollectStat(true, The.levelAbstract);
    }

    IEnumerator NextStepRoutine()
    {
        isBetweenSteps = true;
        using var touches = Board.Touches.Hold(this);
        // Nothing matches in the dark, so a cascade must have ended before the next mask falls.
        for (double rested = 0; rested < PauseBetweenSteps; rested = Board.IsReady() && Board.IsUnlocked() ? rested + Clock.ScaledDelta : 0)
            yield return null;
        touches.Dispose();
        Board.UpdateHint();
        isBetweenSteps = false;
        SetupTutorialStep();
    }

    /// <summary>Ends the lesson, unless it only explains and has not come to its end.</summary>
    public void DisableTutorial()
    {
        if (hasOnlyScreen && tutorialStep < Steps.Count) return;
        tutorialStep = null;
        Board.EndFixedRandom();                                        // or a second try would be the same game
        SetupTutorialStep();
    }

    /// <summary>The player has sent the lesson away. Its later steps build on this one, so they go too.</summary>
    public void GiveUp()
    {
        if (!IsActive || Clock.Real < beganAt + Overlay.DeafSeconds) return;
        NoteTold();
        End();
    }

    /// <summary>The level is over. Whoever has not done the first step yet gets the lesson again with the next try.</summary>
    public void End()
    {
        if (!IsActive) return;
        tutorialStep = Steps.Count;
        DisableTutorial();
        if (Board.AnyBoostersActivated()) Board.Disarm();              // only the lesson said what it waits for
        BoosterPanel.EnableAllButtons();
    }

    /// <summary>The board has settled after a move.</summary>
    public void CheckNextOnCandyMove()
    {
        if (!IsBoosterTutorial(currentStep)) ShowNextTutorialStep();
    }

    /// <summary>A booster was used, or waits for its square.</summary>
    public void CheckNextOnBoosterCast(SpellKind spell)
    {
        if (!IsActive) return;
        BoosterPanel.EnableAllButtons();
        if (IsBoosterTutorial(currentStep) && GetTutorialSpell(currentStep) == spell) ShowNextTutorialStep();
    }

    /// <summary>For lessons with steps of their own.</summary>
    protected virtual void CustomTutorialStep(TutorialStep step) { }

    bool SetupTutorialStep()
    {
        StopFinger();
        BoosterPanel.ClearHighlightForAllButtons();                    // its booster may have been cast elsewhere
        if (currentStep is not { } step)
        {
            hasOnlyScreen = false;
            TutorialScreen.CloseTutorialPopup();
            ClearTutorialFade();
            return false;
        }
        CustomTutorialStep(step);
        if (IsBoosterTutorial(step) && step.spellTutorial != SpellKind.None) SetupBoosterStep(step.spellTutorial);
        if (MaskBoard())
        {
            hasOnlyScreen = false;
            Board.CheckPossibleMoves(forceBest: true);
            return TutorialScreenMain.ShowPopup(step.tutorialKind, step.popupOffset, null, step.colorKind, step.spellTutorial);
        }
        if (step.tutorialKind is TutorialKind.None or TutorialKind.BoosterTutorial) return false;
        hasOnlyScreen = true;
        FreeBoard();
        DarkenGaps();
        Fade?.GoBehindFrame();
        return TutorialScreen.ShowPopup(step.tutorialKind, step.popupOffset, null, ColorKind.None);
    }

    void SetupBoosterStep(SpellKind spell)
    {
        if (!AwaitsBooster)
        {
            ShowFingerForBooster(spell);
            return;
        }
        if (!The.config.HasFlag(Flag.Mirelglow))
        {
            BoosterPanel.DisableAllExcept(spell);
        }
        // Nothing else can be done in this step, so it must never lack its booster.
        GlobalLogic.AssureTempBooster(spell, 1);
        BoosterPanel.SetHighlight(spell);
    }
}
