using System.Numerics;

namespace Mirelglow;

/// <summary>Where pieces of one kind and colour fly to.</summary>
public sealed record CandyItemColorEntry(ItemKind itemKind, ColorKind colorKind, SceneObject uiMovementTarget);

/// <summary>Lets destroyed pieces fly to the goals that wanted them. Only a picture flies: the board does the counting.</summary>
public sealed class CandyMovementSettings : Component
{
    // From squares of the board to units of the interface.
    const float SquareSize = 64;
    const int AboveBoard = 100;
    const float SecondsBetweenMelted = 0.06f;

    /// <summary>No flights during the show after the win.</summary>
    public bool disableOnWin;
    /// <summary>A copy of the piece flies.</summary>
    public CandyMovementObject? prefabMovementObject;
    /// <summary>An interface picture flies, when there is no template of the other kind.</summary>
    public TargetObj? prefabObject;
    /// <summary>Gives the copies their parent, layer and depth.</summary>
    public SceneObject? uiMovementTargetParent;
    [NotStored] public List<CandyItemColorEntry> uiMovementTargets = [];
    (int Frame, Vector3 Place, float Wait) last;

    public static CandyMovementSettings? instance => Current<CandyMovementSettings>.Value;

    protected override void OnCreated() => Current<CandyMovementSettings>.Value = this;

    public void RegisterMovementTarget(ItemKind itemKind, ColorKind colorKind, SceneObject target) =>
        uiMovementTargets.Add(new(itemKind, colorKind, target));

    /// <summary>The first destination that wants such a piece. A goal without a colour takes every colour.</summary>
    public SceneObject? GetTarget(ItemKind itemKind, ColorKind colorKind = ColorKind.None)
    {
        if (disableOnWin && The.gameLogicAbstract is { gameEnded: true }) return null;
        foreach (var entry in uiMovementTargets)
        {
            bool fits = entry.itemKind == itemKind
                && (colorKind == ColorKind.None || entry.colorKind == ColorKind.None || entry.colorKind == colorKind);
            if (fits && entry.uiMovementTarget is { IsDestroyed: false, ActiveInTree: true }) return entry.uiMovementTarget;
        }
        return null;
    }

    /// <summary>A copy of the piece flies to the goal that wants it, if any does.</summary>
    public void CreateMovementObject(CandyObject candy, ItemKind itemKind, ColorKind colorKind)
    {
        if (GetTarget(itemKind, colorKind) is not { } target) return;
        if (prefabMovementObject == null)
        {
            Logger.e("No CandyMovementObject");
            return;
        }
        if (uiMovementTargetParent == null) return;
        var flying = AddChild(uiMovementTargetParent, prefabMovementObject);
        var piece = candy.Owner;
        flying.Owner.Position = ToInterface(piece.Position) with { Z = uiMovementTargetParent.Position.Z };
        flying.Owner.LocalScale = piece.LocalScale * SquareSize;
        flying.Owner.Rotation = piece.Rotation;
        flying.Owner.Name = piece.Name + " Moving";
        if (piece.InChildren<SpriteRenderer>() is { } look && flying.Get<SpriteRenderer>() is { } copy)
        {
            copy.Sprite = look.Sprite;
            copy.SharedMaterial = look.SharedMaterial;
            copy.SortingOrder = look.SortingOrder + AboveBoard;
        }
        flying.InitMovement(candy, target, itemKind, colorKind);
        flying.timeEnd += WaitBehindOthers(piece.LocalPosition);
    }

    /// <summary>Candies that have melted together leave one after another: at once, they would hide each other all the way.</summary>
    float WaitBehindOthers(Vector3 place)
    {
        bool isBehind = last.Frame == Clock.Frame && Vector3.Distance(last.Place, place) < 0.5f;
        last = (Clock.Frame, place, isBehind ? last.Wait + SecondsBetweenMelted : 0);
        return last.Wait;
    }

    /// <summary>The same with a picture of the interface.</summary>
    public void CreateMovementUIObject(CandyObject candy, ItemKind itemKind, ColorKind colorKind)
    {
        if (GetTarget(itemKind, colorKind) is not { } target) return;
        if (prefabObject == null) Logger.e("No TargetObject");
        else Fly(candy, target.Position);
    }

    /// <summary>A picture of the piece flies to a place of the interface.</summary>
    public void CreateMovementObject(CandyObject candy, Vector3 targetPosition)
    {
        if (prefabObject == null) Logger.e("No prefab");
        else Fly(candy, targetPosition);
    }

    void Fly(CandyObject candy, Vector3 goal)
    {
        if (GameGui.instance is not { } hud || uiMovementTargetParent == null) return;
        if (The.gameLogic?.AddChild(hud.Owner, prefabObject!.Owner, -1)?.Get<TargetObj>() is not { } picture) return;
        picture.SetSprite(candy.Owner.InChildren<SpriteRenderer>()?.Sprite?.Name ?? "");
        picture.Animate(ToInterface(candy.Owner.Position), goal, null);
    }

    static Vector3 ToInterface(Vector3 boardPlace) =>
        GuiBase.GuiCamera is { } gui && Camera.Main is { } main ? gui.ViewportToWorld(main.WorldToViewport(boardPlace)) : boardPlace;
}
