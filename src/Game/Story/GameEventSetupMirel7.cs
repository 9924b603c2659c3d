namespace Mirelglow;

/// <summary>The seventh chapter.</summary>
public sealed class GameEventSetupMirel7(GameEventHandlerContainer gameEventHandlerContainer) : GameEventSetupCitybuilder(gameEventHandlerContainer);
