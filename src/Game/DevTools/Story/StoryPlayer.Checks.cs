namespace Mirelglow;

// What has to hold on the way, and at the end.
sealed partial class StoryPlayer
{
    /// <summary>One line is never spoken, and two only to a player who is short of ingredients.</summary>
    const int LinesOfPlainPlay = 98;

    /// <summary>How the warnings begin with which the game goes on without something.</summary>
    static readonly string[] warningsOfLoss = ["No text", "No picture", "There is no clip"];

    readonly int wonBefore = LevelsWon;
    Host? watched;
    string? loss;
    Dictionary<CollectibleKind, int> stockBefore = [];
    /// <summary>Its panel was seen, and it is not paid for yet.</summary>
    EQuestType recipeInMaking;
    ProgressAbstract? stocked;
    int feasts, lockedLevel;
    (int Games, int Lines, long Frames) chapterStart;

    static int Sparks => CitybuilderInterface.GetCollectibleCount(CollectibleKind.MagicRealmToken);
    static int SpentStars => ProgressLogic.GetTotalStars() - ProgressLogic.GetSpendableStars();

    void CheckLog()
    {
        Demand(loss == null, loss!);
        if (watched == Host) return;
        watched = Host;
        Host.Log.Written += message =>
        {
            if (message.Kind == LogKind.Warning && Array.Exists(warningsOfLoss, message.Text.Contains)) loss = message.Text;
        };
    }

    void CountStock() =>
        stockBefore = EnumText.Values<CollectibleKind>().ToDictionary(static kind => kind, CitybuilderInterface.GetCollectibleCount);

    // A run that begins in a level has counted nothing before.
    int Gained(CollectibleKind thing) => CitybuilderInterface.GetCollectibleCount(thing) - stockBefore.GetValueOrDefault(thing);

    /// <summary>A first win gives at least what its goals have asked for: the recipes count on that.</summary>
    void CheckYield(LevelConfig level)
    {
        foreach (var asked in level.allWinTargets.Where(static goal => goal.WinCondition != WinCondition.ShowTargetItems)
            .SelectMany(static goal => goal.TargetPieces))
            foreach (var (thing, source) in The.collectibleSetup.GetAllCollectibles())
                if (source.itemKind == asked?.ItemKind && source.colorKind == asked.Color)
                    Demand(Gained(thing) >= asked.Count, $"the win gave only {Gained(thing)} {thing}");
        foreach (var thing in level.collectables ?? []) Demand(Gained(thing) > 0, $"the win gave no {thing}");
    }

    void CheckPayment()
    {
        // After a new start, or when another device's save has come, nothing can be compared with the stock before.
        if (stocked != The.progress) (stocked, recipeInMaking) = (The.progress, EQuestType.None);
        if (recipeInMaking == EQuestType.None || The.progress == null || !The.questManager.IsResultedQuest(recipeInMaking)) return;
        foreach (var price in StoryOrder.RecipeOf(recipeInMaking)!.GetRequirements()!.OfType<ResourceCollectable>())
            Demand(Gained(price.GetKind()) == -price.count, $"the recipe took {-Gained(price.GetKind())} for {price}");
        recipeInMaking = EQuestType.None;
    }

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
        Demand(Meddler != null || wonBefore > 0 || Heard.Count >= LinesOfPlainPlay, $"only {Heard.Count} lines were spoken");
    }

    void EndChapter(Campaign place)
    {
        Report.WriteLine($"{(int)place} {CampaignTexts.Name(place),-17} to level {LevelsWon,2}: {games - chapterStart.Games,3} games, "
            + $"{Heard.Count - chapterStart.Lines,2} lines, {(device.Frames - chapterStart.Frames) / Second / 60,3} minutes; "
            + $"so far {ProgressLogic.GetTotalStars(),3} stars, {SpentStars,3} spent, {replays} replays, {Sparks} sparks");
        chapterStart = (games, Heard.Count, device.Frames);
    }
}
