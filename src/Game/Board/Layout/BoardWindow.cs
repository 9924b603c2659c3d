using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Hides the rows of a high level that are out of view: two cameras draw the scenery once more, over all that stands above
/// and below the window. So explosions end at its edge too.
/// </summary>
public sealed class BoardWindow : Component
{
    /// <summary>In squares.</summary>
    const float FrameWidth = 0.124f;

    /// <summary>They draw only what lies behind the board.</summary>
    public Camera? above, below;
    /// <summary>The frame's upper and lower edge while there are more rows.</summary>
    public SceneObject? topEdge, bottomEdge;

    protected override void OnSceneStart()
    {
        bool isHigh = GameLogic.IsScrollMechanics;
        if (above != null) above.Owner.Active = isHigh;
        if (below != null) below.Owner.Active = isHigh;
    }

    protected override void OnLateFrame()
    {
        if (!GameLogic.IsScrollMechanics || The.gameLogic is not { } board || Camera.Main is not { } main || above == null || below == null)
            return;
        float half = GameLogic.MaxVerticalVisibleRows / 2f * Owner.WorldScale.Y;
        float top = main.WorldToViewport(Owner.Position + new Vector3(0, half, 0)).Y;
        float bottom = main.WorldToViewport(Owner.Position - new Vector3(0, half, 0)).Y;
        Show(above, main, top, 1);
        Show(below, main, 0, bottom);

        // Where the level ends there is nothing to hide, and a gate may stand. After the win the view follows the water away.
        bool isLeaving = board.scrollState == ScrollState.WaterOutro;
        above.Owner.Active = !isLeaving && HeightOf(board, 0) > half;
        below.Owner.Active = !isLeaving && HeightOf(board, The.level!.numberOfRows - 1) < -half;
        // Also while the view still comes up from the bottom.
        topEdge?.Active = above.Owner.Active;
        bottomEdge?.Active = below.Owner.Active;
        Fit(topEdge, board, half);
        Fit(bottomEdge, board, -half);

        board.GetScrollStatus(out var need, out var current);
        if (isLeaving || Vector2.Distance(need, current) > 0.0001f) board.frame?.Cut(0, The.level!.numberOfRows - 1);
        else board.frame?.Cut(board.minVisibleRow, board.maxVisibleRow);
    }

    /// <summary>An edge is as wide as the row in view beside it, and is not seen while the view passes the board's end.</summary>
    void Fit(SceneObject? edge, GameLogic board, float height)
    {
        if (edge is not { Active: true }) return;
        // Of the border between two squares, counted from the top of the board.
        int border = (int)MathF.Round((HeightOf(board, 0) - height) / (HeightOf(board, 0) - HeightOf(board, 1)) + 0.5f);
        var (first, last) = EndsOf(board, height > 0 ? border : border - 1);
        bool isEnd = border <= 0 || border >= The.level!.numberOfRows;
        // The picture is one square wide.
        edge.LocalScale = edge.LocalScale with { X = isEnd ? 0 : last - first + 1 + 2 * FrameWidth };
        edge.LocalPosition = edge.LocalPosition with { X = Cell.GetTargetPosition((first + last) / 2f, 0).X };
    }

    /// <summary>The outer columns of a row; the first lies after the last where it has none.</summary>
    static (int First, int Last) EndsOf(GameLogic board, int row)
    {
        int first = 0, last = The.level!.numberOfColumns - 1;
        while (first <= last && !board.IsAvailableForCorners(first, row)) first++;
        while (last > first && !board.IsAvailableForCorners(last, row)) last--;
        return (first, last);
    }

    /// <summary>Of a row's middle over the window's.</summary>
    float HeightOf(GameLogic board, int row) => board.GetGlobalPositionFromLocal(Cell.GetTargetPosition(0, row)).Y - Owner.Position.Y;

    // The same picture as the main camera's, but only this part of it.
    static void Show(Camera camera, Camera main, float from, float to)
    {
        float share = Math.Clamp(to - from, 0.001f, 1);
        camera.Viewport = new Rect(0, from, 1, share);
        camera.Size = main.Size * share;
        camera.Blur = main.Blur;
        camera.Owner.Position = main.Owner.Position + new Vector3(0, (from + to - 1) * main.Size, 0);
    }
}
