/*
 * Chains map lessons through callbacks: a step points at one thing and hands on what shall follow
 * once the player has answered. GyroTutorial and ShopTutorial1 both lead to EnviromentTutorial,
 * the second by way of InventoryTutorial; from there WaitForBonus passes control to
 * TutorialCauldron in the class's other half. Quest2_3 opens a separate chain through the
 * inventory popup to a row of the quest list. The steps share Overlay.instance, and timed pauses
 * separate several of them.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

// Lessons for a round first map and a longer first chapter. No rule of this story starts them.
public sealed partial class GameEventSetupMirel
{
    const int MillisecondsOfLookingRound = 5000, MillisecondsAfterBonus = 2000, MillisecondsBetweenSteps = 600;

    /// <summary>The search for the cauldron, before a third level.</summary>
    public void Quest_1() => Before(3, static () =>
    {
        // The rule fires at each opening with level 3 next, so without this check the line would
        // be told again while the quest runs.
        if (!IsNew(MirelCauldron)) return;
        Start(MirelCauldron);
        Say(then: static () => TurnTo(MirelCauldron), Mirel("SayMap1_4"));
    });

    public static void GyroTutorial()
    {
        const string Button = nameof(GyroButton);
        if (Overlay.instance is not { } overlay) return;
        var button = GyroButton.instance?.Owner;
        overlay.UiTarget(() =>
        {
            // The same button is targeted again, now without words or a callback. The timer below
            // moves the lesson on instead: after 5000 ms it removes this target by its name.
            overlay.UiTarget(null, button, Button, Button, TutorialArrowDirection.None);
            overlay.tutorialArrow.Active = true;
            After(MillisecondsOfLookingRound, () =>
            {
                overlay.Remove(Button);
                EnviromentTutorial();
            });
        }, button, Button, Button, TutorialArrowDirection.Bottom, Rodivav("MapTutorial1"));
    }

    public static void ShopTutorial1()
    {
        var rubies = WorldMapLogic.instance?.Owner.AllInChildren<ResourcesListenerSmall>()
            .Find(static counter => counter.ListenerResourceType == ResourceType.Ruby && counter.Owner.Name == "GoldShop");
        Overlay.instance?.SetUiTarget(rubies?.Owner, null, null, InventoryTutorial, TutorialArrowDirection.Bottom, "MapTutorial2");
    }

    static void InventoryTutorial() =>
        Overlay.instance?.SetUiTarget(InventoryButton.instance?.Owner, null, null, EnviromentTutorial,
            TutorialArrowDirection.Top, "MapTutorial3");

    /// <summary>Shows a thing of the map that gives a bonus.</summary>
    static void EnviromentTutorial() => Say(then: static () =>
    {
        Start(MirelObjective0);
        Overlay.instance?.effects.Alive()?.Owner.Active = true;
        TurnAndHold(Gyro.instance?.GetInteractableObjectByCampaign(Campaign.FirstCampaign), LevelMarker, then: static () =>
        {
            Overlay.instance?.canBreak = false;
            Say(then: WaitForBonus, Rodivav("MapTutDialogue7"));
        });
    }, Rodivav("MapTutDialogue6"));

    /// <summary>
    /// TutorialCauldron starts 2000 ms after the world target calls back, not at once.
    /// </summary>
    static void WaitForBonus() => Overlay.instance?.SetWorldTarget(nameof(CustomContentPopup),
        static () => After(MillisecondsAfterBonus, TutorialCauldron), null);

    /// <summary>Through the bag to the button that leads to what a quest lacks.</summary>
    public static void Quest2_3() => After(MillisecondsBetweenSteps, static () =>
    {
        ShowLevels(true);
        PointAtDock(InventoryButton.instance, nameof(InventoryPopup), then: Quest2_4);
    });

    static void Quest2_4() => After(MillisecondsBetweenSteps, static () =>
    {
        // PointAtQuestRow looks for a button that is active in the tree, so the tab is switched
        // first and the search waits another 600 ms.
        Stage.First<InventoryPopup>()?.tabControl?.SetActiveTab(TabType.Custom3);
        After(MillisecondsBetweenSteps, PointAtQuestRow);
    });

    static void PointAtQuestRow()
    {
        var rows = QuestInfo.conditionList;
        // Rows that are gone, or whose button is hidden, are passed over. If none is left, the
        // third row (index 2) is pointed at without a name to wait for.
        var button = rows.Select(static row => row.Alive()?.Child("button"))
            .FirstOrDefault(static button => button is { ActiveInTree: true });
        // To wait for a button that no row has would hold the player for good.
        Overlay.instance?.SetUiTarget(button ?? rows.ElementAtOrDefault(2), button?.Name, button?.Name, null,
            TutorialArrowDirection.Right, "PotionTutorial3");
    }
}
