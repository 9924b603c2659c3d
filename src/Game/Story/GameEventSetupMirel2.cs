namespace Mirelglow;

/// <summary>The second chapter.</summary>
public sealed class GameEventSetupMirel2(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
