namespace Mirelglow;

/// <summary>A level with its board.</summary>
public class LevelConfig : LevelConfigBoard;
