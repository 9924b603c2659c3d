namespace Mirelglow;

/// <summary>The volume that scales a sound.</summary>
public enum SoundEffectType { None = 0, Music = 1, Sounds = 2, Voices = 3 }
