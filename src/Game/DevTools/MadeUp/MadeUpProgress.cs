namespace Mirelglow;

/// <summary>A player who has come some way, to look at what lies there without playing up to it.</summary>
public static class MadeUpProgress
{
    /// <summary>
    /// Makes it the progress of this run, and its save: all levels before this one are won with three stars, and this one is open.
    /// One past the last level is a finished game; false for any further.
    /// </summary>
    /// <param name="withStory">Its quests are done as far, and paid for.</param>
    public static bool TryReach(int level, bool withStory = false)
    {
        AllLevels.InitializeLevels();
        var way = The.campaigns.GetAllLevels().ToArray().OfType<LevelConfigAbstract>()
            .Where(config => config.levelParameters!.indexTotal <= level).ToList();
        if (level > way.Count + 1) return false;
        var progress = The.progress = The.setup.CreateDefaultSave();
        foreach (var config in way)
        {
            var place = config.levelParameters!;
            ProgressLogic.UnlockLevel(place.campaign, place.index);
            if (place.indexTotal == level) continue;
            ProgressLogic.SetLevelCompletedRaw(place.campaign, place.index, (int)Math.Ceiling((double)config.GetNeededScoreFor(3)));
            ProgressLogic.SetLevelTimestamp(place.campaign, place.index);
        }
        if (withStory) FollowStory();
        Prefs.SetInt(PrefsKind.RubyTutorialSeen, 1);
        Saves.SaveToPrefs(progress.GetPackedNiceDescription(), Saves.GetSaveTextAndHash(progress, out string hash), hash);
        return true;
    }

    // The recipes behind the player have taken their stars, and the levels have yielded what the next one needs.
    static void FollowStory()
    {
        // Until a scene says otherwise every level counts as open, and the story would begin with the first.
        GlobalLogic.CheckGameKind();
        StoryOrder.CatchUp(Campaign.None);
        foreach (var (quest, recipe) in StoryOrder.Recipes)
            if (The.questManager.IsResultedQuest(quest)) recipe.GetRequirements()!.OfType<ResourceStars>().Single().Consume(1);
        if (StoryOrder.NextLevel > 1) StockNextRecipe();
    }

    /// <summary>But for the single ingredients, which lie on the map.</summary>
    public static void StockNextRecipe()
    {
        var next = StoryOrder.Recipes.FirstOrDefault(step => !The.questManager.IsResultedQuest(step.Quest)).Recipe;
        foreach (var ingredient in next?.GetRequirements()!.OfType<ResourceCollectable>().Where(ingredient => ingredient.count > 1) ?? [])
            The.progress!.AddCollectible(ingredient.GetKind(),
                Math.Max(0, ingredient.count - CitybuilderInterface.GetCollectibleCount(ingredient.GetKind())));
    }
}
