namespace Mirelglow;

/// <summary>Made-up data, for looking at parts of the interface outside a game.</summary>
public static partial class GuiTestUtils
{
    public static LevelConfigTest GetDevLevel()
    {
        var level = new LevelConfigTest
        {
            WinCondition = Utils.GetRandomEnum<WinCondition>(),
            TimeLimit = 42,
            MoveLimit = 51,
            levelParameters = new LevelParameters(),
        };
        level.SetCampaignIndex(Utils.GetRandomEnum<Campaign>(), 12);
        return level;
    }

    /// <summary>A board that nobody plays, with any score.</summary>
    public static GameLogicTest GenerateRandomGameLogic()
    {
        var board = new SceneObject("GameLogicTest") { Active = false }.Add<GameLogicTest>();
        board.score = Rng.Rules.Range(0, 1_000_000);
        return board;
    }
}
