namespace Mirelglow;

/// <summary>The boosters of this game. Each is first met in its own level and is open everywhere once that level lies behind.</summary>
public sealed class SpellSetup : SpellSetupAbstract
{
    public SpellSetup() => InitAvailableSpellsFromConfig();

    public override bool IsSpellUnlocked(SpellKind spellKind)
    {
        int played = The.levelAbstract?.levelParameters?.indexTotal ?? 0;
        if (spellKind == SpellKind.AddMoves) return true;
        if (played == 1) return false;
        if (The.gameKind == GameKind.Dev) return true;
        int start = GetStartLevel(spellKind);
        return start == played || ProgressLogic.HighestUnlockedLevel > start;
    }
}
