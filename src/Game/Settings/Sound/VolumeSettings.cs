namespace Mirelglow;

/// <summary>How loud this game's sounds and music are beside the player's own volumes.</summary>
public sealed class VolumeSettings : Component
{
    public float soundVolumeModifier = 1;
    public float musicVolumeModifier = 1;

    public static VolumeSettings? Instance => null;
    public float GetSoundVolume() => soundVolumeModifier;
    public float GetMusicVolume() => musicVolumeModifier;
}
