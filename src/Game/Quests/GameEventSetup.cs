namespace Mirelglow;

/// <summary>The root of the story scripts.</summary>
public sealed class GameEventSetup;
