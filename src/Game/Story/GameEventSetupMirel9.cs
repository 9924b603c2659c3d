namespace Mirelglow;

/// <summary>The ninth chapter.</summary>
public sealed class GameEventSetupMirel9(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
