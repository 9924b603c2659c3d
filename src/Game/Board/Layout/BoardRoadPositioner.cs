namespace Mirelglow;

/// <summary>Lays the ways of the water to a gate on the upper edge and from one on the lower. Other gates stand alone.</summary>
public sealed class BoardRoadPositioner : Component
{
    /// <summary>To the gate where water enters, in three forms.</summary>
    public SceneObject? topRoadParent, left, middle, right;
    /// <summary>From the gate where it leaves.</summary>
    public SceneObject? botRoadParent, botLeft, botMiddle, botRight, botAnchor;
    public List<SceneObject> disableIfNoWater = [];

    protected override void OnSceneStart()
    {
        if (The.level is not { } level) return;
        var entrance = The.gameLogic?.inputGate;
        if (entrance == null)
            foreach (var part in disableIfNoWater) part.Active = false;

        if (left != null && middle != null && right != null)
        {
            left.Active = middle.Active = right.Active = false;
            if (entrance is { side: GateSide.Up } && topRoadParent != null)
            {
                float x = Place(level, entrance, left, middle, right, out _);
                topRoadParent.LocalPosition = new(x, topRoadParent.LocalPosition.Y + Cell.GetTargetPosition(0, 0).Y, 0);
            }
        }
        if (botLeft == null || botMiddle == null || botRight == null) return;
        botLeft.Active = botMiddle.Active = botRight.Active = false;
        if (The.gameLogic?.outputGate is not { side: GateSide.Down } exit) return;
        float bottomX = Place(level, exit, botLeft, botMiddle, botRight, out var piece);
        if (botRoadParent != null)
            botRoadParent.LocalPosition =
                new(0, Cell.GetTargetPosition(0, level.numberOfRows).Y - 1.55f - (botAnchor != null ? botAnchor.LocalPosition.Y : 0), 0);
        piece.LocalPosition = new(bottomX, piece.LocalPosition.Y, 0);
    }

    // Gates far to a side take the piece that bends towards it; it is three squares wide.
    static float Place(LevelConfig level, Gate gate, SceneObject left, SceneObject middle, SceneObject right, out SceneObject chosen)
    {
        float x = gate.coord - (level.numberOfColumns - 1) / 2f;
        (chosen, x) = x < -1.5f ? (left, x + 3) : x > 1.5f ? (right, x - 3) : (middle, x);
        chosen.Active = true;
        return x;
    }
}
