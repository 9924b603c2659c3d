using System.Numerics;

namespace Mirelglow;

// What squares and pieces ask of their board.
public partial class GameLogic
{
    int Rows => cells.GetLength(0);
    int Columns => cells.GetLength(1);

    /// <summary>None outside the board.</summary>
    public Cell? GetCell(int x, int y) => (uint)y < (uint)Rows && (uint)x < (uint)Columns ? cells[y, x] : null;

    public CandyObject? GetCandy(int x, int y) => GetCell(x, y)?.candy;
    public CandyObject? GetCandy(XY coords) => GetCandy(coords.x, coords.y);

    /// <summary>A copy below the pieces' holder at this local place, in the template's own size.</summary>
    public SceneObject? AddChild(SceneObject? template, Vector3 localPosition)
    {
        if (template == null)
        {
            Log.Error("Adding child failed! Prefab is null!");
            return null;
        }
        var copy = Spawn(template, PiecesHolder);
        copy.LocalPosition = localPosition;
        return copy;
    }

    /// <summary>One of the pool's objects below any parent.</summary>
    /// <param name="layer">-1: the parent's; outside 0 to 31: the template's own.</param>
    public SceneObject AddChild(SceneObject? parent, SceneObject template, int layer)
    {
        var made = ObjectPoolManager.Singleton?.CreateInstance(template) ?? Spawn(template);
        made.SetParent(parent, keepWorld: false);
        made.Name = template.Name;
        if (layer == -1 && parent != null) made.Layer = parent.Layer;
        else if (layer is >= 0 and < 32) made.Layer = layer;
        made.LocalPosition = Vector3.Zero;
        made.LocalRotation = Quaternion.Identity;
        made.LocalScale = Vector3.One;
        made.Active = true;
        return made;
    }

    public Vector3 GetGlobalPositionFromLocal(Vector3 position) => PiecesHolder!.ToWorld(position);

    public bool IsChangeling(CandyObject candy) => changelingPieces.Contains(candy);

    /// <summary>Blockers and pieces with a task of their own.</summary>
    public bool IsSpecialKind(ItemKind kind) => PieceSetup.Of(kind).Has(PieceTraits.IsSpecial);

    /// <summary>The generator makes what the goal wants.</summary>
    public static bool Fit(ItemGeneratorConfig generator, ItemCount target) =>
        (target.Color == ColorKind.None || target.Color == generator.ColorKind)
        && (target.ItemKind == generator.ItemKind || (generator.ItemKind, target.ItemKind) == (ItemKind.Bomb, ItemKind.BombDefused));
}
