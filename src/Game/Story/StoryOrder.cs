namespace Mirelglow;

using static Campaign;
using static EQuestType;

/// <summary>
/// Which quests lie before which level. The chapters act only when their very level is next, so a level that was won by another road,
/// or a save from elsewhere, would leave a later one locked for ever: the story catches up instead.
/// </summary>
public static class StoryOrder
{
    const int MillisecondsBeforeRest = 500;

    /// <summary>In their order: the quests that are done by the time that the level of that place is won.</summary>
    static readonly (Campaign Place, int Level, EQuestType[] Quests)[] order =
    [
        (FirstCampaign, 1, [MirelCauldron]),
        (FirstCampaign, 2, [MirelObjective0, MirelPotion0, MirelObjective1]),
        (SecondCampaign, 2, [MirelObjective2, MirelObjective20]),
        (SecondCampaign, 3, [MirelObjective23, MirelObjective21, MirelObjective22]),
        (SecondCampaign, 4, [MirelObjective24, MirelPotion1, MirelMop]),
        (SecondCampaign, 9, [MirelObjective3, MirelCarrot]),
        (ThirdCampaign, 1, [MirelObjective3_1]),
        (ThirdCampaign, 13, [MirelObjective4, MirelBook]),
        (ThirdCampaign, 16, [MirelObjective5, MirelPage, MirelMagic1, MirelRemote]),
        (FourthCampaign, 1, [MirelObjective6]),
        (FourthCampaign, 5, [MirelObjective7, MirelMagic2, MirelExtinguisher]),
        (FifthCampaign, 1, [MirelObjective8, MirelHat]),
        (SixthCampaign, 1, [MirelObjective9, MirelKitchenFind]),
        (SixthCampaign, 5, [MirelKitchenFind2]),
        (SeventhCampaign, 1, [MirelObjective10, MirelLetter]),
        (SeventhCampaign, 11, [MirelObjective11, MirelBottle, MirelPotion2]),
        (EighthCampaign, 1, [MirelObjective12, MirelPlantFind]),
        (EighthCampaign, 6, [MirelObjective13]),
        (EighthCampaign, 11, [MirelObjective14, MirelPotion3]),
        (NinthCampaign, 1, [MirelObjective15, MirelRiftFind]),
        (NinthCampaign, 6, [MirelObjective16, MirelPotion4]),
        (NinthCampaign, 11, [MirelObjective17, MirelHallFind, MirelHallFind2]),
        (NinthCampaign, 16, [MirelObjective18]),
        (TheEnd, 1, [MirelObjective19]),
    ];

    /// <summary>The quests that only their chapter starts, each with the level before which it does.</summary>
    static readonly (Campaign Place, int Level, EQuestType Quest)[] beginnings =
    [
        (FirstCampaign, 1, MirelObjective0), (SecondCampaign, 1, MirelObjective2), (FourthCampaign, 1, MirelObjective7),
        (FifthCampaign, 1, MirelObjective9), (FifthCampaign, 1, MirelMagicRealmMain),
    ];

    const Campaign TheEnd = TenthCampaign;

    static int NumberOf(Campaign place, int level) => The.campaigns.GetEndLevelIndex(place - 1) + level;

    /// <summary>The same under the levels' total numbers. The one past the last level stands for the end.</summary>
    public static IEnumerable<(int Level, EQuestType[] Quests)> Steps =>
        order.Select(static step => (NumberOf(step.Place, step.Level), step.Quests));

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

    static EQuestType[]? Due
    {
        get
        {
            int next = NextLevel;
            return Steps.FirstOrDefault(step => step.Level == next).Quests;
        }
    }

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
                bool wasLeftBehind = quest == MirelObjective8 && level == next && place >= FifthCampaign;
                if (level < next || wasLeftBehind) Complete(quest);
            }
        }
        foreach (var (start, level, quest) in beginnings)
            if (NumberOf(start, level) < next && quests.IsNotStartedQuest(quest)) quests.StartQuest(quest);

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
