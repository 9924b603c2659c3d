namespace Mirelglow;

/// <summary>A table of bonuses.</summary>
public abstract class BonusSetupAbstract;

/// <summary>The bonuses of this game.</summary>
public sealed class BonusSetup : BonusSetupAbstract;
