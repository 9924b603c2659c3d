namespace Mirelglow;

/// <summary>The jelly under a piece. The numbers between were other kinds once: <see cref="LevelConfig.FixLevelFormat"/>.</summary>
public enum CellKind { Normal = 0, Jelly1 = 1, Jelly2 = 2, MovingJelly = 7, Jelly3 = 9, Jelly4 = 10 }
