/*
 * Draws one cell of a level's board as layered sprites. SetConfig chooses which layers show, and
 * SetPosition sets place, size and ground; neither needs the other to run first.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>One square of the small plan that shows a level's board.</summary>
public sealed class CellConfigSprite : Component
{
    public const int CellSize = 26;
    public const float CellScale = 0.33f;

    public SpriteWidget? ground, block, collector, item, cage;
    [NotStored] public CellConfig? cellConfig;

    public void SetConfig(CellConfig cell, Campaign campaign)
    {
        cellConfig = cell;
        Owner.Active = cell.isAvalable;
        // The whole object is hidden by now, so the layers just keep their earlier state.
        if (!cell.isAvalable) return;
        if (block != null)
        {
            block.Owner.Active = cell.cellKind != CellKind.Normal;
            if (block.Owner.Active) block.SpriteName = EnumText.Name(cell.cellKind);
        }
        if (item != null)
        {
            // A Normal item without a colour counts as no item; other kinds show even without one.
            item.Owner.Active = cell.startItem != ItemKind.None && (cell.startItem != ItemKind.Normal || cell.startColor != ColorKind.None);
            if (item.Owner.Active) item.SpriteName = GameLogic.GetSprite(cell.startItem, campaign, cell.startColor);
        }
        cage?.Owner.Active = cell.cage;
        collector?.Owner.Active = cell.collector;
    }

    public void SetPosition(int x, int y)
    {
        // Rows run downwards, hence the minus: x 2, y 3 lands at (52, -78), and its odd sum of 5
        // picks the dark ground.
        Owner.LocalPosition = new(CellSize * x, -CellSize * y, 0);
        Owner.LocalScale = new Vector3(CellScale);
        ground?.SpriteName = (x + y) % 2 == 0 ? "Block" : "square-dark";
    }
}
