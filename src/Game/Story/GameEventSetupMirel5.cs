namespace Mirelglow;

/// <summary>The fifth chapter.</summary>
public sealed class GameEventSetupMirel5(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
