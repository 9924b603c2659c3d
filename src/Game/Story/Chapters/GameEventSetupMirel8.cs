/*
 * Guides the eighth place through the map openings before levels 1, 6 and 11. Arrive and Measure
 * lock their level until MirelPlantFind and MirelPotion3 are done, while OwnUp just shows its
 * level. Arrive and Measure also set which side the sphere shows.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Moonlit Pond: the lily gets the whole bottle, and Mirel learns to measure.</summary>
public sealed class GameEventSetupMirel8 : Chapter
{
    /// <summary>
    /// Indexes for Sphere.Switch: 0 until MirelPlantFind is done, 1 from then on.
    /// </summary>
    const int Pond = 0, GiantLily = 1;

    public GameEventSetupMirel8(GameEventHandlerContainer container) : base(container, Campaign.EighthCampaign)
    {
        Before(1, Arrive);
        Before(6, OwnUp);
        Before(11, Measure);
        AfterWins(leadsOn: true);
    }

    static void Arrive()
    {
        Finish(MirelObjective12);
        WaitFor(MirelPlantFind);
        Sphere.instance?.Switch(IsDone(MirelPlantFind) ? GiantLily : Pond);
        Quest_18();
    }

    /// <summary>The sprout.</summary>
    static void Quest_18()
    {
        // This asks for done and not for new, so the lines are given again at each opening while
        // the quest runs; Start then does nothing.
        if (IsDone(MirelPlantFind)) return;
        Start(MirelPlantFind);
        Say(Mirel("SayMap8_1_Mirel", Happy), Pipwick("SayMap8_1_Pipwick", Neutral), Nimmi("SayMap8_2_Nimmi"),
            Mirel("SayMap8_3_Mirel", Neutral), Mirel("SayMap8_4_Mirel"));
    }

    static void OwnUp()
    {
        Finish(MirelObjective13);
        FocusLevel();
        Say(Mirel("SayMap8_12_Mirel", Worried), Rodivav("SayMap8_13_Rodivav", Neutral));
    }

    static void Measure()
    {
        Finish(MirelObjective14);
        WaitFor(MirelPotion3);
        if (IsDone(MirelPotion3)) return;
        Sphere.instance?.Switch(GiantLily);
        // With 0 or 1 conditions met the lines are told. From 2 on the player is well under way,
        // and the map opens without them.
        if (Quests.GetDoneConditionCount(MirelPotion3) <= 1)
            Say(Mirel("SayMap8_14_Mirel", Neutral), Rodivav("SayMap8_15_Rodivav", Neutral));
    }

    /// <summary>Spare: the potion, much earlier.</summary>
    public void Quest_19() => Before(4, static () => StartAfter(MirelPlantFind, MirelPotion3));
}
