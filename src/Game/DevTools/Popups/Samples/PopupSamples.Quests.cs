/*
 * Shows dialogues, quest popups and the inventory's quest pages. The dialogues pass their replicas
 * straight to DialoguePopup, in the order they are to be said. Samples with running quests call
 * StartSampleQuests first, the empty ones only bring levels and a save, and Keepsakes reaches its
 * state through made-up progress with the story included.
 */
using static Mirelglow.CharacterKind;
using static Mirelglow.CitybuilderVocabulary;

namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<DialoguePopup>] static void BeaconLit() =>
        DialoguePopup.Say(null, Replica(Mirel, "SayMap1_4_Mirel", Face.Excited), Replica(Rodivav, "SayMap1_5_Rodivav", Face.Excited));

    [Sample<DialoguePopup>] static void WholeCast() => DialoguePopup.Say(null,
        Replica(Sindrev, "SayMap5_1_Sindrev"), Replica(Ovela, "SayMap5_5_Ovela"),
        Replica(Torvek, "SayMap5_3_Torvek"), Replica(Mom, "SayMap6_5_Mom"),
        Replica(Pipwick, "SayMap8_1_Pipwick"), Replica(Nimmi, "SayMap8_2_Nimmi"), Replica(Creature, "SayMap9_7_Creature"),
        Replica(Rodivav, "SayMap3_11_Rodivav", Face.Grumpy), Replica(Mirel, "SayMap3_4_Mirel", Face.Sad));

    [Sample<DialoguePopup>] static void DormantCast() => DialoguePopup.Say(null,
        Replica(Manager, "SayIntro"), Replica(BigJim, "SayIntro_2"), Replica(Tim, "SayRainy3"),
        Replica(Ed, "SayRainy1"), Replica(Bill, "Say_rails_2"),
        Replica(Miners, "Say_central4"), Replica(Bandits, "SayMap1_86_4"), Replica(Haskun, "SayMap12_5_Haskun"),
        Replica(Belvarro, "SayMap12_6_Belvarro"), Replica(Sam, "SayMap15_10_Sam"));

    [Sample<QuestInfoPopup>] static void QuestStatus()
    {
        StartSampleQuests();
        // Asks for the status of MirelMagic1, the quest that StartSampleQuests has just passed to
        // Stocked, so the two must be changed together.
        Handle(QuestStatusShow(Rodivav, EQuestType.MirelMagic1));
    }

    [Sample<QuestInfoPopup>] static void NoQuests()
    {
        BringLevelsAndSave();
        QuestInfoPopup.ShowPopup(onClose: null);
    }

    [Sample<QuestListPopup>] static void AllQuests()
    {
        StartSampleQuests();
        QuestListPopup.ShowPopup(onClose: null);
    }

    [Sample<InventoryPopup>] static void QuestPage()
    {
        StartSampleQuests();
        InventoryPopup.ShowPopup(TabType.Custom3, null);
    }

    [Sample<InventoryPopup>] static void Keepsakes()
    {
        MadeUpProgress.TryReach(43, withStory: true);
        InventoryPopup.ShowPopup(TabType.Custom6, null);
    }

    /// <summary>
    /// Opens the same tab as QuestPage; the difference lies only in skipping StartSampleQuests, so
    /// a save that already has quests running will not look empty.
    /// </summary>
    [Sample<InventoryPopup>] static void EmptyQuestPage()
    {
        BringLevelsAndSave();
        InventoryPopup.ShowPopup(TabType.Custom3, null);
    }

    /// <summary>
    /// Stocks up for one quest, starts a second, then adds -4 red keys, which takes four away. The
    /// subtraction comes last so that the earlier steps cannot refill what it removes. The save
    /// must exist by then, as it is used without a null check.
    /// </summary>
    static void StartSampleQuests()
    {
        Stocked(EQuestType.MirelMagic1);
        Handle(QuestStart(EQuestType.MirelObjective7));
        The.progress!.AddCollectible(CollectibleKind.KeyRed, -4);
    }
}
