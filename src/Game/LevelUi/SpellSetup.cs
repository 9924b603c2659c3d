namespace Mirelglow;

/// <summary>The boosters of one game.</summary>
public abstract class SpellSetupAbstract
{
    /// <summary>What a new save starts with.</summary>
    public virtual Dictionary<SpellKind, int> GetInitialBoosters() => [];

    /// <summary>The player has come far enough for it.</summary>
    public virtual bool IsSpellUnlocked(SpellKind spell) => true;

    /// <summary>One that the player has unlocked, or <see cref="SpellKind.None"/>.</summary>
    public virtual SpellKind PickRandomBooster() => SpellKind.None;
}

/// <summary>The boosters of this game.</summary>
public sealed class SpellSetup : SpellSetupAbstract;
