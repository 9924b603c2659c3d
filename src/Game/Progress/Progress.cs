namespace Mirelglow;

/// <summary>This game's save.</summary>
public sealed class Progress : ProgressAbstract;
