namespace Mirelglow;

/// <summary>Also applies the rules of the story.</summary>
public sealed class GameEventManagerCityBuilder : GameEventManager;
