namespace Mirelglow;

/// <summary>Marks the tile behind a square.</summary>
public sealed class PlaygroundBack : Component;
