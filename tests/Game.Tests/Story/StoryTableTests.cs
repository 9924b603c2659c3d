namespace Mirelglow.Tests;

/// <summary>The quest table, its texts and the recipes have to agree.</summary>
public class StoryTableTests
{
    static IEnumerable<QuestConfig> Table => EnumText.Values<EQuestType>().Select(The.questSetup.GetQuestConfig).OfType<QuestConfig>();

    [Test]
    public void Every_quest_has_its_words_and_pictures_and_the_marsh_s_quests_ask_for_what_their_recipes_take()
    {
        using var host = Host.Headless(scene: "Menu");
        MadeUpProgress.TryReach(1);
        Assert.That(Table.Count(), Is.AtLeast(69));
        foreach (var quest in Table)
        {
            quest.Validate();
            Assert.That(Localization.Has($"QuestTitle_{quest.questType}") && Localization.Has($"QuestDescription_{quest.questType}"),
                $"{quest.questType}");
            foreach (string text in quest.conditions.SelectMany(condition => new[] { condition.GetText(), condition.GetTipText() })
                .OfType<string>())
                Assert.That(text, Does.Contain(" ").And.Length.LessThanOrEqualTo(30), "an order, not a key");
            var pictures = quest.conditions.Where(condition => condition.Visible)
                .SelectMany(condition => new[] { condition.GetImage(condition), condition.GetTipImage(condition) });
            Assert.That(pictures.OfType<string>().Where(picture => Assets.Load<Sprite>(picture) == null), Is.Empty);
        }
        foreach (var (quest, recipe) in StoryOrder.Recipes)
        {
            var asked = The.questSetup.GetQuestConfig(quest)!.conditions[..^1].Select(condition =>
                condition is QuestConditionResourceGather gather
                    ? (gather.GetCollectible(), gather.GetAmount()) : (CollectibleKind.None,
                        ((QuestConditionStars)condition).GetRequired()));
            var taken = recipe.GetRequirements()!.Select(price => price is ResourceCollectable thing
                ? (thing.GetKind(), thing.count) : (CollectibleKind.None, ((ResourceStars)price).GetCount()));
            Assert.That(asked, Is.EquivalentTo(taken), $"{quest}");
        }
    }

    [Test]
    public void The_goals_of_the_levels_before_a_recipe_pay_for_it()
    {
        using var host = Host.Headless(scene: "Menu");
        var sources = The.collectibleSetup.GetAllCollectibles();
        var stock = new Dictionary<CollectibleKind, int>();
        int won = 0;
        foreach (var (next, quests) in StoryOrder.Steps)
        {
            while (won < next - 1)
                foreach (var (kind, count) in Asked(LevelFiles.ReadAlone(LevelFiles.Find(++won)!)!))
                    stock[kind] = stock.GetValueOrDefault(kind) + count;
            foreach (var price in quests.Select(StoryOrder.RecipeOf).OfType<Recipe>()
                .SelectMany(static recipe => recipe.GetRequirements()!).OfType<ResourceCollectable>())
                if (sources.ContainsKey(price.GetKind()))
                    Assert.That(stock[price.GetKind()] -= price.count, Is.AtLeast(0), $"{price.GetKind()} before level {next}");
        }

        IEnumerable<(CollectibleKind, int)> Asked(LevelConfig level) =>
            from goal in level.allWinTargets
            from piece in goal.WinCondition == WinCondition.DestroyAllMovingJelly
                ? [(ItemKind.MovingJelly, ColorKind.None, Count: level.GetTotalNoOfMovingJellies())]
                : goal.TargetPieces.Select(static piece => (piece!.ItemKind, piece.Color, piece.Count))
            from source in sources
            where (source.Value.itemKind, source.Value.colorKind) == (piece.Item1, piece.Item2)
            select (source.Key, piece.Count);
    }

    [Test]
    public void Each_level_in_which_a_quest_says_to_gather_an_element_gives_some()
    {
        using var host = Host.Headless(scene: "Menu");
        int checkedLevels = 0;
        foreach (var (before, (next, quests)) in StoryOrder.Steps.Zip(StoryOrder.Steps.Skip(1)))
            foreach (var orders in quests.Select(quest => The.questSetup.GetQuestConfig(quest)!.conditions))
            {
                // Other pictures, also of kinds that the village keeps, show a thing to find.
                if (orders is not [var order] || order.GetImage(order)?.EndsWith("Element", StringComparison.Ordinal) != true) continue;
                var element = Enum.Parse<CollectibleKind>(order.GetImage(order)!);
                for (int level = before.Level; level < next; level++, checkedLevels++)
                    Assert.That(LevelFiles.ReadAlone(LevelFiles.Find(level)!)!.collectables ?? [], Does.Contain(element), $"level {level}");
            }
        Assert.That(checkedLevels, Is.AtLeast(20));
    }

    [Test]
    public void A_save_without_any_story_catches_up_from_every_level()
    {
        using var host = Host.Headless(scene: "Menu");
        The.gameKind = GameKind.Campaign;
        for (int level = 4; level <= Travel.TheEnd; level++)
        {
            MadeUpProgress.TryReach(level);
            StoryOrder.CatchUp(Campaign.None);
            var behind = StoryOrder.Steps.Where(step => step.Level < level).SelectMany(step => step.Quests);
            Assert.That(The.questManager.GetAllQuestStats()!.Keys, Is.EquivalentTo(behind), $"before level {level}");
            // Where a place begins, its chapter may start the next quest itself.
            if (WorldMapLogic.NextLevel!.levelIndex > 1)
                Assert.That(The.questManager.GetActiveQuestCount(), Is.EqualTo(1), $"before level {level}");
            Assert.That(ProgressLogic.GetSpendableStars(), Is.EqualTo(3 * (level - 1)), "free of cost");
        }
    }
}
