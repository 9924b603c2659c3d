/*
 * Moves the second place's quests on as its map opens before levels 1, 2, 3, 4 and 9, often
 * finishing one objective and locking the level until another is done. CookSupper branches most:
 * it hints at missing juice or leads to brewing, and after the supper asks for the mop. Quest_3
 * and Quest_4 add a step to the rule that is running and count on its being run in the same
 * opening. Progress is read from the quests, so the rules must bear being run again.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Toadstool Hollow: a supper for Mom, and pudding over everything.</summary>
public sealed partial class GameEventSetupMirel2 : Chapter
{
    /// <summary>Of the supper's conditions, so many are met while only the juice is missing, and when it is found.</summary>
    public const int AllButJuice = 2, AllButBrewing = 3;
    const int MillisecondsOfSearching = 10_000;

    public GameEventSetupMirel2(GameEventHandlerContainer container) : base(container, Campaign.SecondCampaign)
    {
        Before(1, Arrive);
        Before(2, AskForKettle);
        OnLevelClick(place, 3).HappensOnce();
        Before(3, AskForTeacup);
        Before(4, CookSupper);
        Before(9, MeetMom);
        AfterWins(leadsOn: true);
    }

    static void Arrive()
    {
        HideEffects();
        Say(then: static () =>
        {
            // Both wait for the lines to end. Start does nothing on a later opening, when the
            // objective already runs.
            FocusLevel();
            Start(MirelObjective2);
        }, Rodivav("SayMap2_1_0_Rodivav", Neutral), Mirel("SayMap2_1_0_Mirel", Happy));
    }

    static void AskForKettle()
    {
        Finish(MirelObjective2);
        // MirelObjective20 is not started here. Level 2 stays locked until it is done, and the
        // line below is told while it runs.
        WaitFor(MirelObjective20);
        if (IsActive(MirelObjective20)) Say(Rodivav("SayMap2_1_1_Rodivav"));
    }

    static void AskForTeacup()
    {
        if (IsActive(MirelObjective23))
        {
            // Finishing it inside the check keeps the line from being told at the next opening.
            Finish(MirelObjective23);
            Say(Rodivav("SayMap2_1_2_Rodivav"));
        }
        WaitFor(MirelObjective22);
    }

    /// <summary>
    /// Worked out afresh at each read, which HintAtJuice relies on after its wait. The count must
    /// be exactly 2: at 1 more than the juice is missing, and at 3 brewing is all that is left.
    /// </summary>
    static bool LacksJuice => IsActive(MirelPotion1) && Quests.GetDoneConditionCountStars(MirelPotion1) == AllButJuice
        && CitybuilderInterface.GetCollectibleCount(CollectibleKind.OrangeJuice) == 0;

    void CookSupper()
    {
        Finish(MirelObjective24);
        // The hint waits 10,000 ms so that the player can search first. In the other branch
        // Quest_2_2 reads the count: 3 leads to the cauldron, and anything else does nothing.
        if (IsShown(place) && LacksJuice) Say(then: static () => After(MillisecondsOfSearching, HintAtJuice), Mirel("SayMap2_1_Mirel"));
        else Quest_2_2();
        if (IsDone(MirelPotion1))
        {
            Quest_3();
            Sphere.instance?.Switch(1);
        }
        // An uncooked supper leaves the mop undone too, so this one check keeps level 4 locked
        // through both quests.
        if (!IsDone(MirelMop)) LockLevel();
    }

    /// <summary>For a player who has not found it unaided.</summary>
    static void HintAtJuice()
    {
        // Much can change during the wait: the juice may be found, a popup opened or the overlay
        // gone. Any of these cancels the hint.
        if (!LacksJuice || IngamePopupGeneral.PopupsShown() || Overlay.instance is not { } overlay
            || overlay.tooltip.Alive() is not { } tip)
            return;
        overlay.clickAnywhere = true;
        Overlay.tutorialAcive = true;
        tip.questText = false;
        tip.SetCondition(enable: false, animate: true);
        tip.SetTooltip(Localization.Get("MirelPotion_1_1"), "");
        overlay.SetUiTarget(tip.wideLabel.Owner, null, nameof(AnimatedPopup), () =>
        {
            // Looked up when the player answers the tip, then used both to turn the view and as
            // the target to wait for.
            var juice = CitybuilderMapLogic.GetCollectibleTransform(CollectibleKind.OrangeJuice);
            Gyro.instance?.RotateTowards(juice, Gyro.NoHighlight);
            overlay.SetWorldTarget(nameof(CustomContentPopup), nameof(InteractableObject), null,
                null, target: juice);
        }, TutorialArrowDirection.Top, null);
    }

    /// <summary>To the cauldron, when all is there that the supper takes.</summary>
    static void Quest_2_2()
    {
        if (Quests.GetDoneConditionCount(MirelPotion1) == AllButBrewing) LeadToSupper();
    }

    public static void LeadToSupper()
    {
        // Callers from outside may come at any moment, so the map, the place and the running quest
        // are checked here and not left to them.
        if (Gyro.instance == null || !IsShown(Campaign.SecondCampaign) || !IsActive(MirelPotion1)) return;
        if (Overlay.instance is not { } overlay || !overlay.BeginLesson(nameof(LeadToSupper))) return;
        PointAtPotions(overlay.EndLesson);
        overlay.canBreak = false;
    }

    /// <summary>The mop is asked for in this very opening: the step joins the rule that is running.</summary>
    void Quest_3() => Before(4, static () => StartAfter(MirelPotion1, MirelMop));

    void MeetMom()
    {
        Finish(MirelObjective3);
        Quest_4();
        WaitFor(MirelCarrot);
    }

    /// <summary>The same for the carrot.</summary>
    void Quest_4() => Before(9, static () =>
    {
        // The carrot waits for the mop, and a quest already started does not tell its lines again.
        if (!IsDone(MirelMop) || !IsNew(MirelCarrot)) return;
        Start(MirelCarrot);
        Say(Mirel("SayMap2_5_Mirel", Happy), Mom("SayMap2_6_Mom"));
    });
}
