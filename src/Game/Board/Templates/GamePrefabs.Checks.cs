/*
 * Tells whether the set of templates is good enough for a level. GetIntegrityCheckError returns a
 * text for what ordinary levels lack, while GetUnsupportedMechanics filters a list of mechanics by
 * IsSupported. The first also looks for empty slots in its arrays; the second only compares array
 * lengths, or tests single templates for null.
 */
namespace Mirelglow;

public sealed partial class GamePrefabs
{
    /// <summary>What is wrong with the array, if anything.</summary>
    public static string? IsFilled(SceneObject?[] array, int maxLength, string element)
    {
        // More entries than asked for are accepted, but the search for gaps covers them too. Seven
        // entries with the third empty give "[2] = null" after the element's name.
        if (array.Length < maxLength) return $"{element} length != {maxLength}";
        int gap = Array.FindIndex(array, template => template == null);
        return gap < 0 ? null : $"{element}[{gap}] = null";
    }

    /// <summary>What is missing for ordinary levels, if anything.</summary>
    public string? GetIntegrityCheckError()
    {
        // The chain stops at the first faulty array, so one call names one gap; the arrays after
        // it are not examined.
        string? gap = IsFilled(jelly, 4, nameof(jelly)) ?? IsFilled(creme, 4, nameof(creme))
            ?? IsFilled(playingObjectPrefabs, 7, nameof(playingObjectPrefabs)) ?? IsFilled(wrappedPrefabs, 7, nameof(wrappedPrefabs))
            ?? IsFilled(horizontalPrefabs, 7, nameof(horizontalPrefabs)) ?? IsFilled(verticalPrefabs, 7, nameof(verticalPrefabs))
            ?? IsFilled(Harvest, 3, nameof(Harvest)) ?? IsFilled(chocolatePrefabs, 1, nameof(chocolatePrefabs))
            ?? IsFilled(chocolateGenerator, 1, nameof(chocolateGenerator)) ?? IsFilled(Cake, 1, nameof(Cake));
        if (gap != null) return gap;
        // Both walls are tested before returning, so one text can name the two together.
        string missing = (wall == null ? " :Wall:" : "") + (wallHorizontal == null ? ":Wall Horizontal:" : "");
        return missing == "" ? null : "Missing objects:" + missing;
    }

    /// <summary>
    /// The filter is lazy: the tests, and the errors they may log, happen when the result is
    /// enumerated, and again with each enumeration.
    /// </summary>
    public override IEnumerable<MechanicKind> GetUnsupportedMechanics(IEnumerable<MechanicKind> mechanics) =>
        mechanics.Where(mechanic => !IsSupported(mechanic));

    bool IsSupported(MechanicKind mechanic)
    {
        switch (mechanic)
        {
            case MechanicKind.Cake: return Cake.Length > 0;
            case MechanicKind.Harvest: return Harvest.Length >= 3;
            // Seven entries are needed here against three for plain Harvest, so a set can support
            // one and not the other.
            case MechanicKind.Harvest36: return Harvest.Length >= 7;
            case MechanicKind.HarvestWater: return HarvestWater != null;
            case MechanicKind.Flower: return Flower.Count > 0;
            case MechanicKind.BonusTime or MechanicKind.BonusTurn: return bonusTimeCandyPrefabs.Length > 6;
            case MechanicKind.BonusBooster: return BoosterPieces.Length > 0;
            case MechanicKind.Dummy: return dummyCandy != null;
            case MechanicKind.Jelly34: return jelly.Length > 3;
            case MechanicKind.Creme34: return creme.Length > 3;
            case MechanicKind.Changeling: return changeling != null;
            case MechanicKind.Bomb: return bomb.Length > 6;
            case MechanicKind.ChocolateGenerator: return chocolateGenerator.Length > 0;
            case MechanicKind.Gold: return goldCandy != null;
            case MechanicKind.Negative: return negativeCandy != null;
            case MechanicKind.Cage: return cagePrefab != null;
            case MechanicKind.Collector: return Collector != null;
            case MechanicKind.Wall: return wall != null && wallHorizontal != null;
            case MechanicKind.MovingJelly: return movingJellyPrefab != null;
            case MechanicKind.Teleport: return teleportIn != null && teleportOut != null;
            case MechanicKind.Water: return waterSource != null;
            case MechanicKind.Tornado: return tornado != null;
            // Compares by number: a kind added after Tornado is refused and logged until it has a
            // case of its own. Kinds up to Tornado without a case fall to the default and count as
            // supported.
            case > MechanicKind.Tornado:
                Log.Error("Unsupported mechanics " + (int)mechanic);
                return false;
            default: return true;
        }
    }
}
