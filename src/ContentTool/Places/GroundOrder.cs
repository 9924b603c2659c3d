using Glow;

namespace ContentTool.Places;

/// <summary>
/// Sorts the ground into three, so that the game can keep the middle as finished pictures: the water with what swims in it,
/// all that lies still, and what moves on top of that.
/// </summary>
sealed class GroundOrder
{
    readonly List<Rect> stirred = [];

    public List<Draft> Below { get; } = [];
    public List<Draft> Still { get; } = [];
    public List<Draft> Moving { get; } = [];

    /// <summary>Takes the drafts in the order of writing.</summary>
    public void Add(PlaceNode node, Draft draft)
    {
        bool moves = draft.Stamp.Movement.Kind != MovementKind.None;
        // What moves of a land is the foam at its shore, which laps under the bank.
        if (node.Name == "land" ? moves : Still.Count == 0) Below.Add(draft);
        // A piece that was laid over something moving stays over it. Lands and roads don't: their parts would drag each other along.
        else if (moves || draft.Stamp.Blend != Blend.Normal
            || node.Name is "put" or "row" or "waterfall" or "boardwalk" && stirred.Exists(reach => reach.Overlaps(draft.Reach)))
        {
            Moving.Add(draft);
            stirred.Add(draft.Reach);
        }
        else Still.Add(draft);
    }
}
