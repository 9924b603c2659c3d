/*
 * Teaches the first place's map by quest state, so that a lesson can be taken up again when the
 * map reopens. Before level 1, Tutorial leads through TutorialCauldron to PointAtCauldron;
 * SendForAir later ends that lesson and starts MirelObjective0, which BringAir finishes before
 * level 2. BringAir then goes through MixPotion, ExplainAmount and ExplainStars, which hand one
 * overlay along. BeginLesson guards the entry to both chains, and each needs its EndLesson.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Glowmarsh: Mirel moves in, finds the cauldron and calms it. The player learns the tip, the map and brewing.</summary>
public sealed partial class GameEventSetupMirel : Chapter
{
    const int MillisecondsBeforeFirstPotion = 2000, MillisecondsOfOpening = 250;

    public GameEventSetupMirel(GameEventHandlerContainer container) : base(container, Campaign.FirstCampaign)
    {
        Before(1, Tutorial);
        Before(2, BringAir);
        AfterWins(leadsOn: true);
        // The last win loads the next place directly, so this line is for a player who comes back
        // here before winning there.
        AfterLast(static () => Say(then: TurnToGate, Rodivav("SayMap1_6")));
    }

    /// <summary>
    /// MirelCauldron's state picks the entry: done goes straight to the level, running resumes the
    /// lesson without dialogue, and new tells three lines first.
    /// </summary>
    static void Tutorial()
    {
        if (IsDone(MirelCauldron))
        {
            HideEffects();
            Start(MirelObjective0);
            FocusLevel();
            return;
        }
        Overlay.instance?.isOverride = IsNew(MirelCauldron);
        Overlay.instance?.HideEverything(null, MirelCauldron, hideWorldmapUi: true, hideLevels: true, hideEffects: true);
        if (IsActive(MirelCauldron)) TutorialCauldron();
        else Say(then: TutorialCauldron, Mirel("SayMap1_Mirel", Happy), Rodivav("SayMap1_Rodivav"), Rodivav("SayMap1_1_Rodivav", Worried));
    }

    static void TutorialCauldron()
    {
        // The quest starts before the overlay is checked. Even if no lesson can begin now, the
        // next opening finds the quest running and skips the dialogue.
        Start(MirelCauldron);
        if (Overlay.instance is not { } overlay || !overlay.BeginLesson(nameof(TutorialCauldron))) return;
        AllowDragging(false);
        var tip = overlay.tooltip.Alive();
        tip?.focusButton?.Enabled = false;
        overlay.canBreak = false;
        // The words' target calls end once the player has answered. PointAtCauldron is handed over
        // separately, as what comes after the telling.
        Told.Once("TutMap1", end =>
        {
            overlay.clickAnywhere = true;
            Overlay.tutorialAcive = true;
            overlay.UiTarget(end, tip?.icon.Owner, "Background", "Background", TutorialArrowDirection.Top, Rodivav("TutMap1"));
        }, () => PointAtCauldron(overlay));
    }

    /// <summary>
    /// Nothing here ends the lesson: its callback brings the dock back, and EndLesson is left to
    /// SendForAir.
    /// </summary>
    static void PointAtCauldron(Overlay overlay)
    {
        TurnAndHold(CitybuilderMapLogic.GetItemListener(Rats), Gyro.NoHighlight);
        overlay.HideTooltip();
        // The dock comes back for the cauldron to fly into.
        overlay.SetWorldTarget(nameof(CustomContentPopup), nameof(MapItem),
            static () => WorldMapLogic.instance?.Get<InterfaceZoom>()?.ComeBack(), "TutMap2",
            target: ThingOf(MirelCauldron)?.icon);
    }

    public static void SendForAir()
    {
        Overlay.instance?.EndLesson();
        Start(MirelObjective0);
        ShowLevels(true);
        UnlockAndFocus();
    }

    static void BringAir()
    {
        HideEffects();
        Finish(MirelObjective0);
        // Until the potion is done the levels stay hidden and brewing is taught at each opening.
        // Afterwards the levels are shown and MirelObjective1 is made to run.
        if (!IsDone(MirelPotion0))
        {
            Overlay.instance?.HideEverything(null, EQuestType.None, hideWorldmapUi: false, hideLevels: true, hideEffects: true);
            Say(then: static () => MixPotion(loop: true), Rodivav("SayMap1_3_Rodivav", Happy));
            return;
        }
        // In older saves it has ended when the level was chosen. Now the win ends it.
        if (!Quests.IsCurrentQuest(MirelObjective1)) Quests.StartQuest(MirelObjective1);
        ShowLevels(true);
        Overlay.instance?.SwipeTutorial();
    }

    /// <param name="loop">The player has been told already, and need not wait.</param>
    static void MixPotion(bool loop)
    {
        if (IsDone(MirelPotion0) || Overlay.instance is not { } overlay) return;
        overlay.ShowInterface();
        overlay.canBreak = true;
        // The interface and canBreak are set before this check, so they apply even if the lesson
        // is refused. Dragging is forbidden after it, once the lesson has begun.
        if (!overlay.BeginLesson(nameof(MixPotion))) return;
        AllowDragging(false);
        // BringAir passes loop as true, which makes the wait 0 ms; false would give 2000 ms.
        After(loop ? 0 : MillisecondsBeforeFirstPotion, () =>
        {
            Overlay.tutorialAcive = true;
            PointAtPotions(then: () => After(MillisecondsOfOpening, () => ExplainAmount(overlay)));
        });
    }

    static void ExplainAmount(Overlay overlay)
    {
        var make = PartOfPopup("Make");
        if (!MayGoOnIn<PotionPopup>(overlay)) return;
        Told.Once("TutMap3", end =>
        {
            overlay.animate = false;
            overlay.clickAnywhere = true;
            Overlay.tutorialAcive = true;
            overlay.UiTarget(() =>
            {
                // The popup may have closed while the words were up, so the part found earlier is
                // checked again. It must be back before end, since ExplainStars points at Make.
                make.Alive()?.Active = true;
                end();
            }, PartOfPopup("Item"), "ListenerRed", "ListenerRed", TutorialArrowDirection.Left, RodivavCounts("TutMap3"));
            // Hidden while the amounts are explained, so that the player cannot brew before the
            // words are answered.
            make?.Active = false;
        }, () => ExplainStars(overlay));
    }

    static void ExplainStars(Overlay overlay)
    {
        // The popup may have closed since the last step, so the check is repeated.
        if (!MayGoOnIn<PotionPopup>(overlay)) return;
        overlay.animate = false;
        // ExplainAmount let a click anywhere count. This step is to be answered at Make itself, so
        // that is switched off again.
        overlay.clickAnywhere = false;
        Overlay.tutorialAcive = false;
        PartOfPopup("ResourcesPanel")?.Active = false;
        if (PartOfPopup("PointerTarget") is not { } button) return;
        // Answering this target ends the lesson that MixPotion began.
        overlay.UiTarget(overlay.EndLesson, button, "Make", "Make", TutorialArrowDirection.Top, Rodivav("TutMap4"));
        (overlay.showsAll, overlay.wordsPlace) = (true, PartOfPopup("LessonWords"));
    }
}
