namespace Mirelglow;

/// <summary>Takes the events of the game and calls the handlers that were installed for their kinds.</summary>
public class GameEventManager;
