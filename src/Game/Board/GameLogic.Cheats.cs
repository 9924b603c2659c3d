/*
 * Declares the board's private cheat entry points, which take no arguments.
 */
namespace Mirelglow;

public partial class GameLogic
{
    void Cheats() => throw new NotImplementedException();
    void WinWithRewards() => throw new NotImplementedException();
}
