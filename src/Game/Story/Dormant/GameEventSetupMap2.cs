namespace Mirelglow;

/// <summary>The village story's second map, for which nothing is written.</summary>
public sealed class GameEventSetupMap2(GameEventHandlerContainer container) : StoryScript(container);
