/*
 * Samples of the cauldron, the bag, the spell page and what follows a spell. Most rest on Stocked,
 * which brings the made-up progress to the step of a quest, leaves that quest running and hands
 * over the ingredients. It returns the recipe, which the popup or the spell page is then given.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<PotionPopup>] static void BrewCalming() => Cauldron(EQuestType.MirelPotion0);
    [Sample<PotionPopup>] static void BrewSupper() => Cauldron(EQuestType.MirelPotion1);
    [Sample<PotionPopup>] static void BrewGrowing() => Cauldron(EQuestType.MirelPotion2);
    [Sample<PotionPopup>] static void BrewShrinking() => Cauldron(EQuestType.MirelPotion3);
    [Sample<PotionPopup>] static void BrewGlue() => Cauldron(EQuestType.MirelPotion4);

    [Sample<PotionPopup>] static void BrewTooLittle()
    {
        var potion = Stocked(EQuestType.MirelPotion2);
        // A negative amount takes back part of the water that Stocked has just given, so that the
        // recipe falls short.
        The.progress!.AddCollectible(CollectibleKind.WaterElement, -65);
        PotionPopup.ShowPopup([potion], null);
    }

    [Sample<PotionPopup>] static void BrewNothing()
    {
        MadeUpProgress.TryReach(80, withStory: true);
        PotionPopup.ShowPopup([], null);
    }

    [Sample<InventoryPopup>] static void Bag()
    {
        Stocked(EQuestType.MirelPotion4);
        foreach (var kind in Enum.GetValues<ArtifactKind>()) The.inventoryManager.AddItem(kind, 1);
        InventoryPopup.ShowPopup(TabType.Custom4, null);
    }

    [Sample<InventoryPopup>] static void CastSweeping() => SpellPage(Stocked(EQuestType.MirelMagic1));
    [Sample<InventoryPopup>] static void CastKindling() => SpellPage(Stocked(EQuestType.MirelMagic2));

    [Sample<InventoryPopup>] static void CastNothing()
    {
        MadeUpProgress.TryReach(30, withStory: true);
        SpellPage(null);
    }

    [Sample<CustomContentPopup>] static void SpellSweeping() => SpellCastedPopup.Show("cleaningMagic");
    [Sample<CustomContentPopup>] static void SpellKindling() => SpellCastedPopup.Show("fireMagic");

    [Sample<CharacterQuotePopup>] static void Quote() =>
        CitybuilderVocabulary.Handle(new GameEventHandlerPopupCharacterQuote(CharacterKind.Rodivav, "MagicBeastDescr"));

    /// <summary>Brews by itself after a look at the recipe.</summary>
    static void Cauldron(EQuestType quest)
    {
        const int LookMilliseconds = 3000;
        PotionPopup.ShowPopup([Stocked(quest)], null);
        // The panel is looked up when the time is over, not now, so closing the popup early does
        // no harm: there is nothing to find and nothing to consume.
        UIUtils.SetTimeout(static () => Stage.First<PotionPanel>()?.Consume(), LookMilliseconds);
    }

    static void SpellPage(OpenRecipe? spell)
    {
        InventoryPopup.ShowPopup(TabType.Custom2, null);
        // The view is sought only after the popup has been opened. CastNothing passes null, for a
        // page without a recipe.
        Stage.First<SpellView>()?.Show(spell);
    }

    /// <summary>The quest runs, and the player has all that it takes.</summary>
    internal static OpenRecipe Stocked(EQuestType quest)
    {
        // Throws if no step of the story holds the quest.
        var (level, quests) = StoryOrder.Steps.First(step => step.Quests.Contains(quest));
        MadeUpProgress.TryReach(level, withStory: true);
        // Goes through the step in order: quests before the wanted one are started and finished,
        // the wanted one is left running, and later ones stay untouched. For the third of four,
        // two are finished and the third is only started.
        foreach (var due in quests)
        {
            if (The.questManager.IsNotStartedQuest(due)) The.questManager.StartQuest(due);
            if (due == quest) break;
            The.questManager.FinishQuest(due);
        }
        var config = The.questManager.GetQuestConfig(quest)!;
        var recipe = The.buildingSetup.GetRecipe(OpenRecipe.FinisherOf(config)!.GetRecipe())!;
        // An ingredient that is lacking gets its full count, not just the difference: with 10 in
        // hand of 30 needed, the player ends up with 40.
        foreach (var ingredient in recipe.GetRequirements()!.OfType<ResourceCollectable>().Where(ingredient => !ingredient.Fits(1)))
            The.progress!.AddCollectible(ingredient.GetKind(), ingredient.count);
        return new OpenRecipe(config, recipe);
    }
}
