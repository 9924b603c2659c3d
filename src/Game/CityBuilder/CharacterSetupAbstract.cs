namespace Mirelglow;

/// <summary>A table of characters.</summary>
public abstract class CharacterSetupAbstract;
