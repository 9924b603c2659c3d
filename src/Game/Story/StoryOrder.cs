namespace Mirelglow;

using static EQuestType;

/// <summary>
/// Which quests lie before which level. The chapters act only when their very level is next, so a level that was won by another road,
/// or a save from elsewhere, would leave a later one locked for ever: the story catches up instead.
/// </summary>
public static class StoryOrder
{
    const int MillisecondsBeforeRest = 500;

    /// <summary>In their order: the quests that are done by the time that the level is won. 81 stands for the end.</summary>
    public static readonly (int Level, EQuestType[] Quests)[] Steps =
    [
        (1, [MirelCauldron]), (2, [MirelObjective0, MirelPotion0, MirelObjective1]),
        (4, [MirelObjective2, MirelObjective20]), (5, [MirelObjective23, MirelObjective21, MirelObjective22]),
        (6, [MirelObjective24, MirelPotion1, MirelMop]), (11, [MirelObjective3, MirelCarrot]),
        (12, [MirelObjective3_1]), (24, [MirelObjective4, MirelBook]), (27, [MirelObjective5, MirelPage, MirelMagic1, MirelRemote]),
        (28, [MirelObjective6]), (32, [MirelObjective7, MirelMagic2, MirelExtinguisher]), (37, [MirelObjective8, MirelHat]),
        (38, [MirelObjective9, MirelKitchenFind]), (42, [MirelKitchenFind2]),
        (43, [MirelObjective10, MirelLetter]), (53, [MirelObjective11, MirelBottle, MirelPotion2]),
        (54, [MirelObjective12, MirelPlantFind]), (59, [MirelObjective13]), (64, [MirelObjective14, MirelPotion3]),
        (65, [MirelObjective15, MirelRiftFind]), (70, [MirelObjective16, MirelPotion4]),
        (75, [MirelObjective17, MirelHallFind, MirelHallFind2]),
        (80, [MirelObjective18]), (81, [MirelObjective19]),
    ];

    /// <summary>The quests that only their chapter starts, each with the level before which it does.</summary>
    static readonly (int Level, EQuestType Quest)[] beginnings =
        [(1, MirelObjective0), (3, MirelObjective2), (28, MirelObjective7), (37, MirelObjective9), (37, MirelMagicRealmMain)];

    sealed class Telling
    {
        public bool IsSilent;
    }

    /// <summary>Off for maps that only show something: no chapter acts then, and no level waits.</summary>
    public static bool IsTold { get => !Host.Current.State<Telling>().IsSilent; set => Host.Current.State<Telling>().IsSilent = !value; }

    /// <summary>The total number of the first level that is not won; one past the last at the end.</summary>
    public static int NextLevel => ProgressLogic.IsGameCompleted()
        ? ProgressLogic.GetMaxLevelIndex(LevelType.Normal) + 1
        : WorldMapLogic.NextLevel?.GetTotalIndex() ?? 1;

    /// <summary>
    /// In words: to the next level where that lies on another map than this one. For moments in which no quest has more to say, as at a
    /// gate.
    /// </summary>
    public static string? WayOn => IsTold && !ProgressLogic.IsGameCompleted() && WorldMapLogic.NextLevel is { } next
        && !Scenery.IsShown(next.campaign) ? Localization.Format("NextPlace", CampaignTexts.Name(next.campaign)) : null;

    /// <summary>The potions and spells, in their order. Each lights a beacon.</summary>
    public static IEnumerable<(EQuestType Quest, Recipe Recipe)> Recipes =>
        from step in Steps
        from quest in step.Quests
        let recipe = RecipeOf(quest)
        where recipe != null
        select (quest, recipe);

    /// <summary>What the quest has the player brew or cast, if anything.</summary>
    public static Recipe? RecipeOf(EQuestType quest) =>
        (The.questSetup.GetQuestConfig(quest)?.conditions[^1] as QuestConditionEmpty)?.GetRecipe() is { Length: > 0 } id
            ? The.buildingSetup.GetRecipe(id)
            : null;

    static EQuestType[]? Due => Array.Find(Steps, static step => step.Level == NextLevel).Quests;

    /// <summary>The quests that run. Those that the next level waits for come first, so that the tip leads to them.</summary>
    public static IEnumerable<KeyValuePair<EQuestType, QuestProgress>> Running
    {
        get
        {
            var due = Due ?? [];
            return (The.questManager.GetAllQuestProgresses() ?? []).OrderByDescending(quest => due.Contains(quest.Key));
        }
    }

    /// <summary>
    /// Whether the story has something to tell or to ask before the level's first win. Its lock sits only on the level's button.
    /// </summary>
    public static bool IsWaitingBefore(CampaignLevelIndex level) =>
        IsTold && !ProgressLogic.IsLevelCompleted(level) && level.GetTotalIndex() == NextLevel
            && Due is { } due
            && !The.questManager.IsResultedQuest(due.Last(quest => quest != MirelObjective1));      // its win ends that one

    /// <summary>Before the chapters hear of it.</summary>
    public static void OnWorldMapShow(Campaign place, int nextLevel)
    {
        if (!IsTold) return;
        // A lesson that the player has walked out of.
        Overlay.tutorialAcive = false;
        CatchUp(place);
        Scenery.After(MillisecondsBeforeRest, static () => Lines.Say(UntoldStory.OfThisMap));
    }

    /// <summary>Ends, free of cost, what lies behind the player. In plain play there is nothing to do.</summary>
    /// <param name="place">Whose map opens.</param>
    public static void CatchUp(Campaign place)
    {
        var quests = The.questManager;
        int next = NextLevel;
        foreach (var (level, due) in Steps)
        {
            foreach (var quest in due)
            {
                // Winning the hill's last level opens the next place, and a player may go there without waiting for the hat.
                bool wasLeftBehind = quest == MirelObjective8 && level == next && place >= Campaign.FifthCampaign;
                if (level < next || wasLeftBehind) Complete(quest);
            }
        }
        foreach (var (level, quest) in beginnings)
            if (level < next && quests.IsNotStartedQuest(quest)) quests.StartQuest(quest);

        // A spark is given when the show after its recipe ends, and the player may have left before. Some old saves hold one too many.
        int owed = Recipes.Count(step => quests.IsResultedQuest(step.Quest))
            - CitybuilderInterface.GetCollectibleCount(CollectibleKind.MagicRealmToken);
        if (owed != 0) CitybuilderInterface.AddCollectible(CollectibleKind.MagicRealmToken, owed);
    }

    static void Complete(EQuestType quest)
    {
        if (The.questManager.IsNotStartedQuest(quest)) The.questManager.StartQuest(quest);
        if (The.questManager.IsCurrentQuest(quest)) The.questManager.FinishQuest(quest);
    }
}
