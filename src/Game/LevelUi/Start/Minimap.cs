using System.Numerics;

namespace Mirelglow;

/// <summary>A small picture of a level.</summary>
public abstract class MinimapAbstract : Component
{
    public abstract void SetLevelConfig(LevelConfigAbstract? level);
}

/// <summary>A plan of a level's board, drawn once.</summary>
public sealed class Minimap : MinimapAbstract
{
    const int UsualSquares = 9;

    public CellConfigSprite? spritePrefab;
    /// <summary>Parent of the squares; the minimap itself when unset.</summary>
    public SceneObject? mapPanel;

    [NotStored] public LevelConfig? levelConfig;
    [NotStored] public bool mapDrawn;

    public override void SetLevelConfig(LevelConfigAbstract? level)
    {
        levelConfig = level as LevelConfig;
        DrawMap();
    }

    public void DrawMap()
    {
        if (mapDrawn || levelConfig is not { } level || spritePrefab is not { } template) return;
        mapDrawn = true;
        var panel = mapPanel.Alive() ?? Owner;
        foreach (var old in panel.Children.ToArray()) DestroyNow(old);
        // Boards of any size stand in the middle of the room for nine squares; those that scroll are drawn smaller.
        float scale = Math.Min(1, (float)UsualSquares / Math.Max(level.numberOfColumns, level.numberOfRows));
        panel.LocalScale *= scale;
        panel.LocalPosition += new Vector3(Margin(level.numberOfColumns), -Margin(level.numberOfRows), 0);
        for (int x = 0; x < level.numberOfColumns; x++)
        {
            for (int y = 0; y < level.numberOfRows; y++)
            {
                if (level.GetCell(x, y) is not { isAvalable: true } square) continue;
                var picture = AddChild(panel, template);
                picture.SetConfig(square, level.levelParameters?.campaign ?? Campaign.None);
                picture.SetPosition(x, y);
            }
        }

        // A square's place is its middle.
        float Margin(int squares) => (UsualSquares - 1 - (squares - 1) * scale) * CellConfigSprite.CellSize / 2;
    }
}
