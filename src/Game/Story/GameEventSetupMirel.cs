namespace Mirelglow;

/// <summary>The first chapter.</summary>
public sealed class GameEventSetupMirel(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
