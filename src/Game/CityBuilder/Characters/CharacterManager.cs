namespace Mirelglow;

/// <summary>Places the characters in the village.</summary>
public sealed class CharacterManager;
