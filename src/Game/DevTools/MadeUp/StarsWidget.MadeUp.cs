/*
 * Plays the widget's star animation outside a level. The made-up board and level replace the
 * shared ones in The, and stay there afterwards.
 */
namespace Mirelglow;

public sealed partial class StarsWidget
{
    /// <summary>For developers: the stars of any score come in.</summary>
    public void StartTestAnimation()
    {
        Log.Info("StartTestAnimation");
        var board = GuiTestUtils.GenerateRandomGameLogic();
        The.gameLogicAbstract = board;
        The.levelAbstract = GuiTestUtils.GetDevLevel();
        // The stars are to come from the board's score, not from saved progress, which knows
        // nothing of this level.
        SetLevelConfig(The.levelAbstract, getStarsFromProgress: false, board.score, animation: true);
        StartAnimation();
    }
}
