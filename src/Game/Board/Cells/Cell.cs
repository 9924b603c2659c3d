namespace Mirelglow;

/// <summary>One square of the board.</summary>
public sealed partial class Cell;
