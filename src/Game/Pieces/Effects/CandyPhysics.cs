using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Lets explosions and sweeps push a candy. A push can also destroy it.</summary>
public sealed class CandyPhysics : Component
{
    static readonly Vector3 punch = new(0.25f, 0.25f, 0);

    /// <summary>Squares of the way for each square between the two.</summary>
    public float distance = 0.2f;
    public float time = 0.1f;
    public ValueEase easing = ValueEase.Punch;
    /// <summary>What moves, when it is not the candy's own object.</summary>
    public SceneObject? candy;

    [NotStored] public CandyObject? candyOb;
    /// <summary>A push is running.</summary>
    [NotStored] public bool activated;
    [NotStored] public bool activatedAndDestroy;

    public void ApplayForce(CandyObject? source, int comboId, bool shouldDestroy)
    {
        if (shouldDestroy) activatedAndDestroy = true;
        if (activated || Get<CandyObject>() is not { } pushed) return;
        if (source?.Cell == null || pushed.Cell == null)
        {
            if (shouldDestroy) pushed.Kill(killNeighbours: true, comboId: null, killJelly: true);
            return;
        }
        activated = true;
        candyOb = pushed;
        var way = new Vector3(pushed.Cell.column - source.Cell.column, source.Cell.row - pushed.Cell.row, 0) * distance;
        StartRoutine(Push(way));
    }

    IEnumerator Push(Vector3 way)
    {
        var moved = candy ?? Owner;
        ValueTween.MoveBy(moved, way, time).Ease(easing).Then(OnFinishTween);
        ValueTween.PunchScale(moved, punch, time + 0.1f);
        yield return Wait.ForReal(time + 0.2f);
        // A dying candy's size belongs to its death.
        if (candyOb is { willBeKilled: false }) candyOb.Owner.LocalScale = candyOb.scaleInitial;
    }

    public void OnFinishTween()
    {
        if (candyOb == null || candyOb.Cell == null) return;
        bool destroys = activatedAndDestroy;
        if (!destroys || !candyOb.Cell.CanBurnCandy()) candyOb.NormalizePosition(null, CandyObject.MovementKind.FlyNew);
        if (destroys) candyOb.Kill(killNeighbours: true, comboId: null, killJelly: true);
        else activated = false;
    }
}
