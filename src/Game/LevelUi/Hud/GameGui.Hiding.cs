/*
 * Sends the HUD away through InterfaceZoom while the board glides to height 50, and brings both
 * back with the board at height 0. Without a Board instance only the interface is told.
 */
using System.Numerics;

namespace Mirelglow;

// The HUD and the board make room for what covers the screen.
public sealed partial class GameGui
{
    const float HiddenBoardHeight = 50;

    public static void HideUI(float duration)
    {
        InterfaceZoom.Away(instance?.Owner, duration);
        MoveBoard(duration, HiddenBoardHeight);
    }

    public static void UnhideUI(float duration)
    {
        InterfaceZoom.Back(instance?.Owner, duration);
        MoveBoard(duration, 0);
    }

    static void MoveBoard(float duration, float height)
    {
        if (Board.Instance is { } board) TweenPosition.Begin(board.Owner, duration, new Vector3(0, height, 0));
    }
}
