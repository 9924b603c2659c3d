namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Pumpkin Hill: a hundred lanterns and a haystack, all lit at once. The Guild sends its hat.</summary>
public sealed class GameEventSetupMirel4 : Chapter
{
    public GameEventSetupMirel4(GameEventHandlerContainer container) : base(container, Campaign.FourthCampaign)
    {
        Before(1, Arrive);
        Before(5, Kindle);
        AfterLast(PutOutFire);
        AfterWins(leadsOn: false);
    }

    static void Arrive()
    {
        Finish(MirelObjective6);
        Say(then: static () => Start(MirelObjective7), Rodivav("SayMap4_1_Rodivav", Neutral), Mirel("SayMap4_2_Mirel", Mischievous));
    }

    static void Kindle()
    {
        Finish(MirelObjective7);
        Quest_9();
        if (IsActive(MirelExtinguisher)) LockLevel();
    }

    /// <summary>The spell.</summary>
    static void Quest_9()
    {
        Start(MirelMagic2);
        if (!IsActive(MirelMagic2)) return;
        LockLevel();
        Say(Mirel("SayMap4_3_Mirel", Mischievous));
    }

    static void PutOutFire()
    {
        // Back from the Guild, which has its own gate to this hill.
        if (IsDone(MirelHat)) return;
        // The only way on is by hat.
        CampaignButton.instance?.SetState(CampaignButton.Closed);
        if (IsDone(MirelObjective8))
        {
            Quest_11();
            return;
        }
        // The next place is open already, so only they lead back here a player who closes the game during the foam.
        UntoldStory.Begin(InvitationByHat);
        Say(then: static () =>
        {
            Finish(MirelObjective8);
            Quest_11();
        }, Change(MirelExtinguisher));
    }

    static StoryPiece[] InvitationByHat =>
    [
        Rodivav("SayMap4_5_Rodivav", Grumpy), Mirel("SayMap4_6_Mirel", Sad), Rodivav("SayMap4_7_Rodivav", Neutral),
        Rodivav("SayMap4_8_Rodivav"),
    ];

    /// <summary>The hat.</summary>
    static void Quest_11()
    {
        Start(MirelHat);
        Say(then: TurnToHat, InvitationByHat);
    }

    /// <summary>Spare: the spell's results start this quest.</summary>
    public void Quest_10() => OnWorldMapOpen(place, 11).Happens(Step(static () => StartAfter(MirelMagic2, MirelExtinguisher)));
}
