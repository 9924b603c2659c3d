using System.Numerics;

namespace Mirelglow;

/// <summary>
/// A wide window is shared: the level's interface stands in a column on the left, and the board fills the height beside it.
/// In a tall one, where all stand above each other, the objects keep their own places.
/// </summary>
public sealed class LevelPlace : ScreenSizeListener
{
    public enum Part { Column = 0, Board = 1 }

    const float ColumnWidth = 720, BoardSize = 880, Gap = 24;
    const float MinColumnShare = 0.37f, MaxColumnScale = 0.9f;

    public Part part;
    /// <summary>Further up in wide windows, in units of the interface.</summary>
    public float wideHeight;
    /// <summary>Only for the board itself.</summary>
    public BoardScaler? scaler;
    public float wideMaxScale = 2.4f;

    Vector3? tallPosition;
    Vector2 tallMargin;
    float tallMaxScale;

    public override void OnResize()
    {
        if (tallPosition == null)
        {
            tallPosition = Owner.LocalPosition;
            if (scaler != null) (tallMargin, tallMaxScale) = (scaler.ScreenEdgeOffset, scaler.MaxScale);
        }
        bool isWide = IsWide();
        float width = GuiBase.GetUIRootWidth();
        float scale = Math.Min(Math.Max(width - BoardSize - 3 * Gap, MinColumnShare * width) / ColumnWidth, MaxColumnScale);
        float column = scale * ColumnWidth, board = Math.Min(BoardSize, width - column - 3 * Gap);
        float centre = part == Part.Column ? -(Gap + board) / 2 : (Gap + column) / 2;

        if (scaler != null) PlaceBoard(isWide, centre, board);
        else if (Owner.Get<SideAnchor>() is { } anchor)
        {
            anchor.PixelOffset = isWide ? new Vector2(centre, wideHeight) * GuiBase.resizeKoef : default;
            anchor.Place();
        }
        else Owner.LocalPosition = isWide ? tallPosition.Value + new Vector3(centre, wideHeight, 0) : tallPosition.Value;
        if (part == Part.Column) Owner.LocalScale = new Vector3(isWide ? scale : 1);
    }

    void PlaceBoard(bool isWide, float centre, float size)
    {
        Vector2 view = new(UIUtils.GetCameraHeight() * GetScreenKoef(), UIUtils.GetCameraHeight());
        float unit = view.Y / GuiBase.GetUIRootHeight();
        Owner.LocalPosition = isWide ? new Vector3(centre * unit, wideHeight * unit, 0) : tallPosition!.Value;
        scaler!.MaxScale = isWide ? wideMaxScale : tallMaxScale;
        scaler.ScreenEdgeOffset = isWide ? view - new Vector2(size * unit) : tallMargin;
    }
}
