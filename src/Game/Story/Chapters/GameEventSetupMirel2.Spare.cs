namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

// Lessons for a supper that is brewed a level later, of leaves. No rule of this story starts them.
public sealed partial class GameEventSetupMirel2
{
    const int MillisecondsOfOpening = 500;

    public void Quest_2() => Before(5, static () =>
    {
        if (!IsNew(MirelPotion1)) return;
        Start(MirelPotion1);
        Say(then: static () => PointAtPotions(then: Quest2_2), Rodivav("SayMap2_3_Rodivav"), Mirel("SayMap2_3_Mirel"));
    });

    /// <summary>Shows the ingredient that is missing.</summary>
    static void Quest2_2() => After(MillisecondsOfOpening, static () =>
    {
        if (Stage.FindAll<Ingredient>().FirstOrDefault(static ingredient =>
            ingredient.collectibleKind == CollectibleKind.BunchOfLeaves) is not { } leaves)
            return;
        Overlay.instance?.SetUiTarget(leaves.Owner, null, "CloseCross", static () => Stage.First<PotionPopup>()?.Close(),
            TutorialArrowDirection.Top, "PotionTutorial1");
    });

    /// <summary>Shows the way to a scene of its own, such as a village's.</summary>
    public static void Quest2_5()
    {
        Stage.First<InventoryPopup>()?.Close();
        TurnAndHold(Stage.First<LoadSceneByNameButton>()?.Owner, LevelMarker, then: static () =>
        {
            Overlay.instance?.canBreak = false;
            Overlay.instance?.SetWorldTarget(nameof(LoadSceneByNameButton), null, null);
        });
    }
}
