namespace Mirelglow;

/// <summary>The eighth chapter.</summary>
public sealed class GameEventSetupMirel8(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
