namespace Mirelglow;

/// <summary>What the won level itself has for its first win, its second and so on; after the last entry that one again.</summary>
public sealed class GameActionLevelOnComplete : GameAction
{
    /// <summary>For levels without a list of their own.</summary>
    [Json] public List<GameAction?>? OnCompleteByDifficultyDefault;

    public override GameActionResult Perform(Dictionary<string, object?>? context) => throw new NotImplementedException();

    public static GameAction? GetActionForDifficulty(List<GameAction?>? list, int difficulty) =>
        list != null && difficulty < list.Count ? list[difficulty] : null;

    public static GameAction? GetActionForDifficultyMax(List<GameAction?>? list) => list is [.., var last] ? last : null;
}
