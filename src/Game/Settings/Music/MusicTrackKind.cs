namespace Mirelglow;

/// <summary>What a screen asks the music player for.</summary>
public enum MusicTrackKind { None = 0, MainMenu = 1, InGame = 2, FinalScreen = 3, Map = 4, Starring = 5 }
