namespace Mirelglow;

/// <summary>The match-3 board.</summary>
public class GameLogic : GameLogicAbstract;
