namespace Mirelglow.Tests;

/// <summary>What the player of the running game does and has.</summary>
static class Online
{
    /// <summary>Long enough for the slowest retry and the ping after it.</summary>
    public const int CatchUpSeconds = 200;

    public static int LevelsWon => ProgressLogic.GetTotalCompletedLevelsCount(The.progress);
    public static int Rubies => Wealth.Get(WealthType.RUBIES);

    public static int LevelsWonIn(string save) => ProgressLogic.GetTotalCompletedLevelsCount(Saves.LoadProgressFromString(save));

    public static int LevelsWonInCopy =>
        Store.Get(Saves.SaveFileData(OnlineSaves.ReplacedSlot, null), "") is { Length: > 0 } copy ? LevelsWonIn(copy) : -1;

    public static void Pass(int seconds) => Host.Current.Run(seconds * 60);

    /// <summary>Wins the next levels, with all that a win reports and saves.</summary>
    public static void Win(int levels)
    {
        for (int i = 0; i < levels; i++)
        {
            var next = ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal)!;
            The.levelAbstract = ProgressLogic.GetLevelConfig(next);
            var board = The.gameLogicAbstract = new SceneObject("Board") { Active = false }.Add<GameLogic>();
            board.TakeLife();
            ProgressLogic.SetLevelCompleted(next.campaign, next.levelIndex, 5000);
            DestroyNow(board.Owner);
            Pass(1);
        }
    }
}
