namespace Mirelglow;

/// <summary>The sixth chapter.</summary>
public sealed class GameEventSetupMirel6(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
