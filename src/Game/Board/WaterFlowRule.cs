namespace Mirelglow;

/// <summary>Whether the gravity of the squares steers the water.</summary>
public enum WaterFlowRule { Default = 0, Gravity = 1, GravityDiagonal = 2 }
