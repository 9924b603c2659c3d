namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Starfall Meadow: the rift is glued, and the child that made it goes home.</summary>
public sealed class GameEventSetupMirel9 : Chapter
{
    public GameEventSetupMirel9(GameEventHandlerContainer container) : base(container, Campaign.NinthCampaign)
    {
        Before(1, Arrive);
        Before(6, BrewGlue);
        Before(11, MeetCreature);
        Before(16, SayGoodNight);
        AfterLast(Feast);
        AfterWins(leadsOn: false);
    }

    static void Arrive()
    {
        Start(MirelObjective15);
        Finish(MirelObjective15);
        Quest_20();
        WaitFor(MirelRiftFind);
    }

    /// <summary>The rift.</summary>
    static void Quest_20()
    {
        Start(MirelRiftFind);
        if (IsActive(MirelRiftFind)) Say(Rodivav("SayMap9_1_Rodivav"));
    }

    static void BrewGlue()
    {
        Finish(MirelObjective16);
        WaitFor(MirelPotion4);
        if (!IsDone(MirelPotion4)) Say(Mirel("SayMap9_4_Mirel"));
    }

    static void MeetCreature()
    {
        Finish(MirelObjective17);
        WaitFor(MirelHallFind2);
        if (IsDone(MirelHallFind)) return;
        Say(Rodivav("SayMap9_6_Rodivav", Happy), Creature("SayMap9_7_Creature"), Rodivav("SayMap9_8_Rodivav", Neutral),
            Mirel("SayMap9_9_Mirel", Excited), Creature("SayMap9_10_Creature", Neutral), Rodivav("SayMap9_11_Rodivav", Worried),
            Mirel("SayMap9_12_Mirel"));
    }

    static void SayGoodNight()
    {
        if (IsDone(MirelObjective18)) return;
        Finish(MirelObjective18);
        Say(Rodivav("SayMap9_14_Rodivav", Normal), Mirel("SayMap9_15_Mirel", Normal));
    }

    /// <summary>It waits for the player to go to supper. Whoever leaves it in any other way is invited again.</summary>
    static void Feast()
    {
        if (IsDone(MirelObjective19)) return;
        // The tip still tells of the last level.
        var feast = CustomContentPopup.ShowPopup(CustomPopupTab.Tab5, timeOut: 0, RemoveTip, instant: false);
        feast?.GetTab(CustomPopupTab.Tab5)?.closeButton?.OnClick.Add(static () => Finish(MirelObjective19));
    }

    /// <summary>Spare, like the next: the feeding, straight after the rift is found.</summary>
    public void Quest_21() => Before(1, static () => StartAfter(MirelRiftFind, MirelHallFind));
    public void Quest_22() => Before(1, static () => StartAfter(MirelHallFind, MirelHallFind2));
}
