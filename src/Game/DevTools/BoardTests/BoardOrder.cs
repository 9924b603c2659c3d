using System.Numerics;

namespace Mirelglow;

/// <summary>Whether every piece of a resting board is where it belongs.</summary>
static class BoardOrder
{
    const float NearEnough = 0.02f;

    /// <summary>The first piece out of place, or none. Out of view they may still fall.</summary>
    public static string? FindFault()
    {
        foreach (var candy in Stage.FindAll<CandyObject>())
        {
            if (candy.killed) continue;
            if (candy.Cell is not { } cell) return $"{candy} stands on no square";
            if (cell.candy != candy) return $"{candy} stands where {cell.candy} is";
            if (cell.IsVisible && Vector3.Distance(candy.Owner.LocalPosition, cell.localPosition) > NearEnough)
                return $"{candy} stands at {candy.Owner.LocalPosition}, beside its square {cell}";
        }
        return null;
    }
}
