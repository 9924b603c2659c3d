using System.Numerics;

namespace Mirelglow;

/// <summary>The copy of a destroyed piece on its way to a goal.</summary>
public sealed class CandyMovementObject : Component
{
    /// <summary>Seconds of game time.</summary>
    public float moveDuration = 0.6f;

    [NotStored] public Vector3 startPosition, endPosition;
    /// <summary>The game time of the arrival.</summary>
    [NotStored] public double timeEnd;
    [NotStored] public SceneObject? candyMovementTarget;
    [NotStored] public ItemKind itemKind;
    [NotStored] public ColorKind colorKind;
    TargetItem? goal;

    /// <summary>Starts where the object stands now. A goal that moves is not followed.</summary>
    public void InitMovement(CandyObject candy, SceneObject target, ItemKind itemKind, ColorKind colorKind)
    {
        startPosition = Owner.Position;
        endPosition = target.Position;
        timeEnd = Clock.Scaled + moveDuration;
        candyMovementTarget = target;
        goal = target.InParents<TargetItem>();
        goal?.Await(1);
        this.itemKind = itemKind;
        this.colorKind = colorKind;
    }

    protected override void OnFrame()
    {
        float way = 1 - (float)(timeEnd - Clock.Scaled) / moveDuration;
        // It is drawn over the whole interface, but time stands still while a popup is open.
        if (Get<SpriteRenderer>() is { } look) look.Enabled = way >= 0 && !IngamePopupGeneral.PopupsShown();
        if (way < 1)
        {
            Owner.Position = Vector3.Lerp(startPosition, endPosition, way);
            return;
        }
        SoundCandyManager.instance?.PlayOnCollect(itemKind, colorKind);
        candyMovementTarget.Alive()?.Get<CandyMovementTarget>()?.IncCollected(1);
        goal.Alive()?.Await(-1);
        Destroy(Owner);
    }
}
