namespace Mirelglow;

// What has to hold on the way, and at the end.
sealed partial class StoryPlayer
{
    /// <summary>One line is never spoken, and two only to a player who is short of ingredients.</summary>
    const int LinesOfPlainPlay = 98;

    int feasts, lockedLevel;
    (int Games, int Lines, long Frames) chapterStart;

    static int Sparks => CitybuilderInterface.GetCollectibleCount(CollectibleKind.MagicRealmToken);
    static int SpentStars => ProgressLogic.GetTotalStars() - ProgressLogic.GetSpendableStars();

    /// <summary>While the story waits, neither the level's button nor the play button starts it.</summary>
    void CheckLock(CampaignLevelIndex next)
    {
        if (lockedLevel == next.GetTotalIndex()) return;
        lockedLevel = next.GetTotalIndex();
        Demand(!WorldMapLogic.instance!.PlayButton!.IsEnabled, "the play button leads past the story");
        if (Gyro.instance?.GetLevelButtonGo(Gyro.NextLevel) is not { } button) return;
        Demand(button.Get<SceneCollider>() is { Enabled: false }, "the level's button leads past the story");
    }

    /// <summary>All that belongs before the level is done and nothing else, and each recipe has given one spark.</summary>
    static void CheckQuestsBefore(int level)
    {
        var quests = The.questManager;
        foreach (var (due, ofStep) in StoryOrder.Steps)
            foreach (var quest in ofStep)
                Demand(quest == EQuestType.MirelObjective1 || quests.IsResultedQuest(quest) == due <= level, $"{quest} is out of its turn");
        Demand(quests.GetActiveQuestCount() <= 1, "two quests want the tip");
        var made = StoryOrder.Recipes.Where(step => quests.IsResultedQuest(step.Quest)).ToList();
        Demand(Sparks == made.Count, $"{made.Count} recipes have given {Sparks} sparks");
    }

    public static void CheckStars()
    {
        int price = StoryOrder.Recipes.Where(static step => The.questManager.IsResultedQuest(step.Quest))
            .SelectMany(static step => step.Recipe.GetRequirements()!).OfType<ResourceStars>().Sum(static stars => stars.GetCount());
        Demand(SpentStars == price, $"the recipes cost {price} stars and have taken {SpentStars}");
    }

    void CheckEnd()
    {
        CheckQuestsBefore(StoryOrder.NextLevel);
        Demand(ProgressLogic.IsGameCompleted() && feasts == 1, "the Feast came before its time");
        Demand(The.questManager.GetAllQuestProgresses()!.Keys.SequenceEqual([EQuestType.MirelMagicRealmMain]), "a quest is left open");
        CheckStars();
        Demand(Heard.Count >= LinesOfPlainPlay, $"only {Heard.Count} lines were spoken");
    }

    void EndChapter(Campaign place)
    {
        Report.WriteLine($"{(int)place} {CampaignTexts.Name(place),-17} to level {LevelsWon,2}: {games - chapterStart.Games,3} games, "
            + $"{Heard.Count - chapterStart.Lines,2} lines, {(device.Frames - chapterStart.Frames) / Second / 60,3} minutes; "
            + $"so far {ProgressLogic.GetTotalStars(),3} stars, {SpentStars,3} spent, {replays} replays, {Sparks} sparks");
        chapterStart = (games, Heard.Count, device.Frames);
    }
}
