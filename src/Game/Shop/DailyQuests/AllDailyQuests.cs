/*
 * Holds the table of daily quests and looks rows up by name. DailyQuestHandler passes the name and
 * progress from the server's answer to FindQuestByNameAndSetProgress and gets a quest that is
 * ready to count. The small factory methods below pair each row with an event kind and a handler
 * that understands it. The name ties everything together: it finds the row, it is given to the
 * handler, and the handler passes it back when progress is added.
 */
namespace Mirelglow;

/// <summary>Every daily quest that the server may name: its target, what counts towards it, and its reward.</summary>
public static class AllDailyQuests
{
    /// <summary>
    /// The limit is inclusive, so a level finished with exactly 10 moves left counts. The 10 also
    /// stands in the names of the QuickWins rows, which do not follow this constant.
    /// </summary>
    const int MovesToSpare = 10;

    /// <summary>
    /// Each read builds the whole list anew, with new quests and new handlers, so rows from two
    /// reads are never the same objects and a change to one is not kept. Names must stay unique,
    /// because a search stops at the first match and progress goes to every open quest of that
    /// name.
    /// </summary>
    public static IReadOnlyList<DailyQuestConfig> allDailyQuests =>
    [
        Candies(101, "Collect_500_normal_green", 500, ColorKind.Green0, Rubies(5)),
        Candies(102, "Collect_500_normal_red", 500, ColorKind.Red1, Rubies(5)),
        Candies(103, "Collect_500_normal_yellow", 500, ColorKind.Yellow2, Rubies(5)),
        Candies(104, "Collect_500_normal_violet", 500, ColorKind.Violet3, Rubies(5)),
        Candies(105, "Collect_500_normal_orange", 500, ColorKind.Orange4, Rubies(5)),
        Pieces(106, "Collect_10_mega", 10, ItemKind.Mega, Rubies(5)),
        Pieces(107, "Collect_20_line", 20, ItemKind.LineCandy, Rubies(5)),
        Pieces(108, "Collect_20_harvest", 20, ItemKind.Harvest, Rubies(5)),
        Pieces(109, "Collect_100_jelly", 100, ItemKind.Jelly, Rubies(5)),
        Pieces(110, "Collect_100_creme", 100, ItemKind.Creme1, Rubies(5)),
        Pieces(111, "Collect_50_moving_jelly", 50, ItemKind.MovingJelly, Rubies(5)),
        Pieces(112, "Collect_20_cake", 20, ItemKind.Cake, Rubies(5)),

        Candies(113, "Collect_1000_normal_green", 1000, ColorKind.Green0, Rubies(10)),
        Candies(114, "Collect_1000_normal_red", 1000, ColorKind.Red1, Rubies(10)),
        Candies(115, "Collect_1000_normal_yellow", 1000, ColorKind.Yellow2, Rubies(10)),
        Candies(116, "Collect_1000_normal_violet", 1000, ColorKind.Violet3, Rubies(10)),
        Candies(117, "Collect_1000_normal_orange", 1000, ColorKind.Orange4, Rubies(10)),
        Pieces(118, "Collect_20_mega", 20, ItemKind.Mega, Rubies(10)),
        Pieces(119, "Collect_40_line", 40, ItemKind.LineCandy, Rubies(10)),
        Pieces(120, "Collect_40_harvest", 40, ItemKind.Harvest, Rubies(10)),
        Pieces(121, "Collect_200_jelly", 200, ItemKind.Jelly, Rubies(10)),
        Pieces(122, "Collect_200_creme", 200, ItemKind.Creme1, Rubies(10)),
        Pieces(123, "Collect_75_moving_jelly", 75, ItemKind.MovingJelly, Rubies(10)),
        Pieces(124, "Collect_40_cake", 40, ItemKind.Cake, Rubies(10)),

        Candies(125, "Collect_1500_normal_green", 1500, ColorKind.Green0, Booster()),
        Candies(126, "Collect_1500_normal_red", 1500, ColorKind.Red1, Booster()),
        Candies(127, "Collect_1500_normal_yellow", 1500, ColorKind.Yellow2, Booster()),
        Candies(128, "Collect_1500_normal_violet", 1500, ColorKind.Violet3, Booster()),
        Candies(129, "Collect_1500_normal_orange", 1500, ColorKind.Orange4, Booster()),
        Candies(130, "Collect_200_normal_blue", 200, ColorKind.Blue5, Booster()),
        Pieces(131, "Collect_30_mega", 30, ItemKind.Mega, Booster()),
        Pieces(132, "Collect_50_line", 50, ItemKind.LineCandy, Booster()),
        Pieces(133, "Collect_50_harvest", 50, ItemKind.Harvest, Booster()),
        Pieces(134, "Collect_300_jelly", 300, ItemKind.Jelly, Booster()),
        Pieces(135, "Collect_300_creme", 300, ItemKind.Creme1, Booster()),
        Pieces(136, "Collect_100_moving_jelly", 100, ItemKind.MovingJelly, Booster()),
        Pieces(137, "Collect_50_cake", 50, ItemKind.Cake, Booster()),

        Points(138, "Earn_300k_score", 300_000, Rubies(5)),
        Records(139, "Beat_score_2", 2, Rubies(5)),
        Boosters(140, "Use_booster_1", 1, Rubies(5)),
        QuickWins(141, "10_Moves_left_5", 5, Rubies(5)),

        Points(142, "Earn_600k_score", 600_000, Rubies(10)),
        Records(143, "Beat_score_5", 5, Rubies(10)),
        Boosters(144, "Use_booster_3", 3, Rubies(10)),
        QuickWins(145, "10_Moves_left_10", 10, Rubies(10)),

        Points(146, "Earn_900k_score", 900_000, Booster()),
        Records(147, "Beat_score_10", 10, Booster()),
        Boosters(148, "Use_booster_5", 5, Booster()),
        QuickWins(149, "10_Moves_left_15", 15, Booster()),
    ];

    /// <summary>A new quest after the pattern of that name; none for an unknown one.</summary>
    public static DailyQuestConfig? FindQuestByNameAndSetProgress(string? name, int progress)
    {
        // Target, reward and handler come from the table, only the progress from the caller. The
        // quest starts with day 0 and not completed, even if the progress is past the target;
        // DailyQuestHandler.Apply sets both afterwards, and replaces the number if the server sent
        // one above 0.
        if (Find(name) is { } row)
            return new(row.questId, row.questType, row.rewardItem, progress, row.completedValue, row.eventType, row.eventHandler);
        // The caller skips a quest that comes back as null, so a name missing from the table costs
        // that one entry and not the whole answer.
        Log.Warning($"QUEST with name {name} NOT FOUND!");
        return null;
    }

    /// <summary>The sprite of what the quest counts.</summary>
    public static string PictureOf(string? name) => "daily-" + Find(name) switch
    {
        null => "quests",
        { eventHandler: DailyQuestCandyDestroyedHandler candies } =>
            candies.color != ColorKind.None ? EnumText.Name(candies.color) : EnumText.Name(candies.type),
        var row => EnumText.Name(row.eventType),
    };

    /// <summary>
    /// The comparison is exact, including case. A null name matches no row, and PictureOf then
    /// falls back to the general picture.
    /// </summary>
    static DailyQuestConfig? Find(string? name) => allDailyQuests.FirstOrDefault(row => row.questType == name);

    /// <summary>
    /// The amount is in rubies: Rubies(5) pays 5.
    /// </summary>
    static Reward Rubies(int amount) => new(RewardType.RUBIES, amount);

    /// <summary>Which one is drawn when it is given.</summary>
    static Reward Booster() => new(SpellKind.None, 1);

    /// <summary>
    /// Colour and kind must both match: a green piece of kind Normal adds 1 to a green quest, a
    /// green Mega adds nothing.
    /// </summary>
    static DailyQuestConfig Candies(int id, [TextKey("", "_description")] string name, int target, ColorKind color, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.CandyCollected, new DailyQuestCandyDestroyedHandler(color, ItemKind.Normal, name));

    /// <summary>
    /// With the colour None the handler accepts any colour, and PictureOf takes the picture from
    /// the kind instead.
    /// </summary>
    static DailyQuestConfig Pieces(int id, [TextKey("", "_description")] string name, int target, ItemKind kind, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.CandyCollected, new DailyQuestCandyDestroyedHandler(ColorKind.None, kind, name));

    /// <summary>
    /// Adds the points of each event, not 1. A count of 299,500 and an event of 1,200 points make
    /// 300,700, which completes a target of 300,000.
    /// </summary>
    static DailyQuestConfig Points(int id, [TextKey("", "_description")] string name, int target, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.ScoreIncreased, new DailyQuestScoreHandler(name));

    /// <summary>
    /// The generic handler adds 1 for whatever it hears, so the event kind given here is the only
    /// filter.
    /// </summary>
    static DailyQuestConfig Records(int id, [TextKey("", "_description")] string name, int target, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.ScoreBeaten, new DailyQuestGenericHandler(name));

    /// <summary>
    /// Counts uses and not kinds of booster: the same one used three times fulfils a target of 3.
    /// </summary>
    static DailyQuestConfig Boosters(int id, [TextKey("", "_description")] string name, int target, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.BoosterUsed, new DailyQuestGenericHandler(name));

    /// <summary>
    /// The target is a number of levels, not of moves. With a limit of 10, a level finished with 12
    /// moves left adds 1 and one with 9 adds nothing.
    /// </summary>
    static DailyQuestConfig QuickWins(int id, [TextKey("", "_description")] string name, int target, Reward reward) =>
        new(id, name, reward, 0, target, GameEventKind.LevelFinished, new DailyQuestMovesLeftHandler(name, MovesToSpare));
}
