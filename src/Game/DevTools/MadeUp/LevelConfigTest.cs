/*
 * Answers the questions that popups ask of a level with constants, empty texts and no mechanics.
 */
namespace Mirelglow;

/// <summary>A level with fixed answers, for trying popups.</summary>
public sealed class LevelConfigTest : LevelConfigAbstract
{
    /// <summary>
    /// One threshold serves any number of stars: 99 misses them all, 100 meets them all.
    /// </summary>
    public override int GetNeededScoreFor(int stars) => 100;
    public override bool isTutorial() => false;
    public override string GetLostTargetText(LostCondition lostCondition) => "";
    public override string GetShortTargetText() => "";
    public override string GetFullTargetText() => "";
    public override string GetStructureHash() => "";
    public override string GetFullHash() => "";
    public override IEnumerable<MechanicKind> ListMechanics() => [];
}
