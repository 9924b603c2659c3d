namespace Mirelglow;

/// <summary>Keeps the friends' scores below a level's popup in a tall window, and beside it in a wide one.</summary>
public sealed class ScoresSide : ScreenSizeListener
{
    const int Margin = 12, RowHeadingWidth = 420;

    public required SidePanel side;
    public required FriendsScores scores;
    /// <summary>Both hang on the strip's upper edge; below the popup the heading stands out over it.</summary>
    public required Widget heading, list;
    /// <summary>Stands beside the heading, or below it where that is as wide as the strip.</summary>
    public required Widget leaderboard;
    /// <summary>Width by height from which on the popup has room beside it.</summary>
    public float wideFrom = 0.85f;
    /// <summary>How thick the strip is, and how far its cards stand apart: below the popup, and beside it.</summary>
    public int rowSize = 206, columnSize = 320, rowDistance = 128, columnDistance = 176;

    public override void OnResize()
    {
        bool isWide = GetScreenKoef() >= wideFrom;
        (side.pos, side.size) = isWide ? (PanelPosition.Right, columnSize) : (PanelPosition.Bottom, rowSize);
        scores.vertical = isWide;
        scores.friendsDistance = isWide ? columnDistance : rowDistance;
        float top = isWide ? -Margin : heading.Height - 2 * Margin, width = isWide ? columnSize - 2 * Margin : RowHeadingWidth;
        heading.TopAnchor!.Offset = top;
        heading.LeftAnchor!.Offset = -width / 2;
        heading.RightAnchor!.Offset = width / 2;
        list.TopAnchor!.Offset = top - heading.Height;
        leaderboard.TopAnchor!.Offset = isWide ? list.TopAnchor.Offset - Margin : top + leaderboard.Height / 3f;
        side.Sync();
    }
}
