namespace Mirelglow;

/// <summary>What the won level itself has for its first win, its second and so on; after the last entry that one again.</summary>
public sealed class GameActionLevelOnComplete : GameAction
{
    /// <summary>For levels without a list of their own.</summary>
    [Json] public List<GameAction?>? OnCompleteByDifficultyDefault;

    public override GameActionResult Perform(Dictionary<string, object?>? context)
    {
        Logger.Log("* GameActionLevelOnComplete");
        if (GetKey<LevelConfigAbstract>(context, "level").Alive() is not { } level) return GameActionResult.ErrorContext;
        var place = level.levelParameters;
        var actions = place?.OnCompleteByDifficulty is { Count: > 0 } own ? own : OnCompleteByDifficultyDefault;
        // The win that is just being celebrated is not yet recorded.
        int earlierWins = ProgressLogic.GetTimesCompleted(place);
        var action = GetActionForDifficulty(actions, earlierWins).Alive() ?? GetActionForDifficultyMax(actions).Alive();
        return action?.Perform(context) ?? GameActionResult.Ok;
    }

    public static GameAction? GetActionForDifficulty(List<GameAction?>? list, int difficulty) =>
        list != null && difficulty < list.Count ? list[difficulty] : null;

    public static GameAction? GetActionForDifficultyMax(List<GameAction?>? list) => list is [.., var last] ? last : null;
}
