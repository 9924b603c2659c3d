namespace Mirelglow;

/// <summary>The match-3 board.</summary>
public partial class GameLogic : GameLogicAbstract;
