namespace Mirelglow;

/// <summary>A level that is played on a board.</summary>
public abstract class LevelConfigBoard : LevelConfigAbstract;
