namespace Mirelglow;

/// <summary>The fourth chapter.</summary>
public sealed class GameEventSetupMirel4(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
