/*
 * Holds two levels of the seventh place behind quests: level 1 until MirelLetter is done, and
 * level 11 until MirelPotion2 is. Quest_15 and Quest_16 start the letter and the bottle, with
 * their lines, the first time their rule finds them new.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;

/// <summary>Sleepy Mill: Nimmi's letter, and a Growing Potion that wakes the miller.</summary>
public sealed class GameEventSetupMirel7 : Chapter
{
    public GameEventSetupMirel7(GameEventHandlerContainer container) : base(container, Campaign.SeventhCampaign)
    {
        AfterWins(leadsOn: true);
        Before(1, Arrive);
        Before(11, Brew);
    }

    static void Arrive()
    {
        Finish(MirelObjective10);
        Quest_15();
        WaitFor(MirelLetter);
    }

    /// <summary>The letter.</summary>
    static void Quest_15()
    {
        if (!IsNew(MirelLetter)) return;
        Start(MirelLetter);
        Say(Mirel("SayMap7_1_Mirel", Neutral), Rodivav("SayMap7_2_Rodivav"), Mirel("SayMap7_3_Mirel"));
    }

    static void Brew()
    {
        Finish(MirelObjective11);
        // Quest_16 below starts the bottle and not this potion, so level 11 stays locked through
        // both quests.
        WaitFor(MirelPotion2);
        Quest_16();
    }

    /// <summary>The bottle.</summary>
    static void Quest_16()
    {
        // The bottle needs the letter done, and its line is told in the opening that starts it.
        if (!IsDone(MirelLetter) || !IsNew(MirelBottle)) return;
        Start(MirelBottle);
        Say(Mirel("SayMap7_8_Mirel"));
    }

    /// <summary>Spare: the bottle's results start this quest.</summary>
    public static void Quest_17() => StartAfter(MirelBottle, MirelPotion2);
}
