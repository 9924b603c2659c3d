/*
 * Teaches the casting of MirelMagic1 in steps that call each other: MagicTutorial checks that the
 * lesson is due, PointAtBag leads to the inventory, ExplainPrice shows the cost, and
 * ExplainCasting points at the cast button. The overlay claimed by BeginLesson is handed from step
 * to step, and each step after a wait checks again whether it may go on.
 */
namespace Mirelglow;

using static Lines;
using static Scenery;

// The lesson on the first spell.
public partial class QuestActions
{
    /// <summary>Of the spell's conditions. The last is the casting.</summary>
    const int AllButCasting = 5;
    const int MillisecondsBeforeBag = 1000, MillisecondsOfOpening = 450;

    /// <summary>
    /// With 4 conditions done the player still lacks something, and with 6 the spell is cast; only
    /// at exactly 5 is the lesson of use.
    /// </summary>
    static bool IsFirstSpellReady => IsShown(Campaign.ThirdCampaign) && The.questManager.IsActiveQuest(EQuestType.MirelMagic1)
        && The.questManager.GetDoneConditionCount(EQuestType.MirelMagic1) == AllButCasting;

    /// <summary>Only for a player who has all that the spell takes.</summary>
    public static void MagicTutorial()
    {
        // BeginLesson stands last, so it is not called for a player who is not ready, nor without
        // an overlay.
        if (!IsFirstSpellReady || Overlay.instance is not { } overlay || !overlay.BeginLesson(nameof(MagicTutorial))) return;
        overlay.canBreak = true;
        AllowDragging(false);
        After(MillisecondsBeforeBag, () => PointAtBag(overlay));
    }

    static void PointAtBag(Overlay overlay)
    {
        // Dragging comes back before the check below, which may return early and would otherwise
        // leave the map fixed.
        AllowDragging(true);
        // The player was quicker, and the step would keep that popup from closing.
        if (IngamePopupGeneral.PopupsShown()) return;
        Overlay.tutorialAcive = true;
        PointAtDock(InventoryButton.instance, nameof(InventoryPopup),
            then: () => After(MillisecondsOfOpening, () => ExplainPrice(overlay)));
    }

    static void ExplainPrice(Overlay overlay)
    {
        // The next step speaks of them.
        SceneObject?[] later = [PartOfPopup("ShapePanel"), PartOfPopup("Note"), PartOfPopup("CastButton")];
        if (!MayGoOnIn<InventoryPopup>(overlay)) return;
        Told.Once("TutMap5", end =>
        {
            foreach (var part in later) part?.Active = false;
            overlay.animate = false;
            overlay.clickAnywhere = true;
            Overlay.tutorialAcive = true;
            overlay.UiTarget(() =>
            {
                // The parts may have gone with their popup by now, hence Alive.
                foreach (var part in later) part.Alive()?.Active = true;
                end();
            }, PartOfPopup("Item")?.Child("Tag"), null, "Item", TutorialArrowDirection.Bottom, RodivavCounts("TutMap5"));
        }, () => ExplainCasting(overlay));
    }

    static void ExplainCasting(Overlay overlay)
    {
        if (!MayGoOnIn<InventoryPopup>(overlay)) return;
        overlay.animate = false;
        overlay.clickAnywhere = false;
        Overlay.tutorialAcive = true;
        overlay.UiTarget(overlay.EndLesson, PartOfPopup("PointerTarget"), "CastButton", nameof(CustomContentPopup),
            TutorialArrowDirection.Right, Rodivav("TutMap6"));
        overlay.showsAll = true;
    }
}
