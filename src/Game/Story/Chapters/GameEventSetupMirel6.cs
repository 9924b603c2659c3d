/*
 * Runs the sixth place's two kitchen quests in turn from the map opening before level 1, and
 * closes the second before level 5, where MirelObjective10 begins.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Lantern Wood: Mom cooks for the Feast, and somebody hungry has her saucepan.</summary>
public sealed class GameEventSetupMirel6 : Chapter
{
    public GameEventSetupMirel6(GameEventHandlerContainer container) : base(container, Campaign.SixthCampaign)
    {
        AfterWins(leadsOn: true);
        Before(1, Arrive);
        Before(5, PackPancake);
    }

    static void Arrive()
    {
        Finish(MirelObjective9);
        Quest_13();
        Quest_14();
        // Quest_14 must come first. Once MirelKitchenFind is done it starts MirelKitchenFind2,
        // which is then no longer new, and level 1 opens in the same opening.
        if (IsNew(MirelKitchenFind2)) LockLevel();
        else UnlockAndFocus();
    }

    /// <summary>The saucepan.</summary>
    static void Quest_13()
    {
        // Keeps the three lines to the opening that starts the quest.
        if (!IsNew(MirelKitchenFind)) return;
        Start(MirelKitchenFind);
        Say(Mirel("SayMap6_1_Mirel", Worried), Rodivav("SayMap6_1_Rodivav", Worried), Mom("SayMap6_2_Mom"));
    }

    static void Quest_14() => StartAfter(MirelKitchenFind, MirelKitchenFind2);

    static void PackPancake()
    {
        Finish(MirelKitchenFind2);
        Start(MirelObjective10);
        Say(then: FocusLevel, Mom("SayMap6_5_Mom"));
    }
}
