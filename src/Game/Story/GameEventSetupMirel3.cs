namespace Mirelglow;

/// <summary>The third chapter.</summary>
public sealed class GameEventSetupMirel3(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
