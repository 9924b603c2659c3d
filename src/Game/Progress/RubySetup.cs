namespace Mirelglow;

/// <summary>The numbers of the economy.</summary>
public abstract class RubySetupAbstract;

/// <summary>This game's economy.</summary>
public sealed class RubySetup : RubySetupAbstract;
