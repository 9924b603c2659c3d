namespace Mirelglow;

/// <summary>Keeps the friends' scores below a level's popup in a tall window, and beside it in a wide one.</summary>
public sealed class ScoresSide : ScreenSizeListener
{
    public SidePanel side = null!;
    public FriendsScores scores = null!;
    /// <summary>Width by height from which on the popup has room beside it.</summary>
    public float wideFrom = 0.85f;
    /// <summary>How thick the strip is, and how far its cards stand apart: below the popup, and beside it.</summary>
    public int rowSize = 206, columnSize = 280, rowDistance = 140, columnDistance = 176;

    public override void OnResize()
    {
        bool isWide = GetScreenKoef() >= wideFrom;
        (side.pos, side.size) = isWide ? (PanelPosition.Right, columnSize) : (PanelPosition.Bottom, rowSize);
        (scores.vertical, scores.friendsDistance) = (isWide, isWide ? columnDistance : rowDistance);
        side.Sync();
    }
}
