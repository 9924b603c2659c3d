namespace Mirelglow;

/// <summary>The characters of the versus pictures.</summary>
public enum MonsterKind { None = 0, Apprentice = 100, Journeyman = 101, Artisan = 102, GrandMaster = 103 }
