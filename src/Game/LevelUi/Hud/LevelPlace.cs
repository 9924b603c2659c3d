using System.Numerics;

namespace Mirelglow;

/// <summary>Puts a part of the level's screen where the <see cref="LevelLayout"/> of the window wants it.</summary>
public sealed class LevelPlace : ScreenSizeListener
{
    public enum Part { Column = 0, Board = 1 }

    const float DuckedScale = 0.68f;

    public Part part;
    /// <summary>Further up beside the board, and where the window is too low for all of it, in units of the interface.</summary>
    public float wideHeight, squeezedHeight;
    /// <summary>Where the window is too low, it leaves the bottom for this place from the top; zero stays below.</summary>
    public Vector2 squeezedAtTop;
    /// <summary>Only for the board itself.</summary>
    public BoardScaler? scaler;
    /// <summary>Has room only beside the board.</summary>
    public SceneObject? onlyBeside;
    /// <summary>Gets smaller where it would stand before the board.</summary>
    public SceneObject? ducking;

    public override void OnResize()
    {
        var layout = LevelLayout.For(new(GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight()), canSqueeze: !ScenesLogic.IsOutsideCampaign);
        // Beside a level from the editor, or from another player, its menu has that room.
        onlyBeside?.Active = layout.IsBeside && !ScenesLogic.IsOutsideCampaign;
        if (part == Part.Column) PlaceInColumn(layout);
        else if (scaler != null) PlaceBoard(scaler, layout);
        else Owner.LocalPosition = new Vector3(layout.BoardCentre, 0);
    }

    void PlaceInColumn(LevelLayout layout)
    {
        Owner.LocalScale = new Vector3(layout.Scale);
        ducking?.LocalScale = new Vector3(float.Lerp(1, DuckedScale, layout.Squeeze));
        if (Get<SideAnchor>() is not { } anchor) return;
        float height = (layout.IsBeside ? wideHeight : layout.Squeeze * squeezedHeight) * layout.Scale;
        var offset = new Vector2(layout.ColumnX, height);
        if (squeezedAtTop != default)
            (anchor.Side, offset) = layout.Squeeze > 0 ? (Side.Top, squeezedAtTop * layout.Scale) : (Side.Bottom, offset);
        anchor.PixelOffset = offset * GuiBase.resizeKoef;
        anchor.Place();
    }

    void PlaceBoard(BoardScaler board, LevelLayout layout)
    {
        Vector2 view = new(UIUtils.GetCameraHeight() * GetScreenKoef(), UIUtils.GetCameraHeight());
        float unit = view.Y / GuiBase.GetUIRootHeight();
        Owner.LocalPosition = new Vector3(layout.BoardCentre * unit, 0);
        board.ScreenEdgeOffset = view - layout.BoardRoom * unit;
    }
}
