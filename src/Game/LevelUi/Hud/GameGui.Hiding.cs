using System.Numerics;

namespace Mirelglow;

// The HUD and the board make room for what covers the screen.
public sealed partial class GameGui
{
    const float HiddenScale = 2.5f, HiddenAlpha = 0.01f, HiddenBoardHeight = 50;

    public static void HideUI(float duration) => Move(duration, HiddenScale, HiddenAlpha, HiddenBoardHeight);
    public static void UnhideUI(float duration) => Move(duration, 1, 1, 0);

    static void Move(float duration, float scale, float alpha, float boardHeight)
    {
        if (instance is { } hud)
        {
            TweenScale.Begin(hud.Owner, duration, new Vector3(scale));
            TweenAlpha.Begin(hud.Owner, duration, alpha);
        }
        if (Board.Instance is { } board) TweenPosition.Begin(board.Owner, duration, new(0, boardHeight, 0));
    }
}
