namespace Mirelglow;

/// <summary>How loud this game's sounds and music are beside the player's own volumes. One lives through all scenes.</summary>
public sealed class VolumeSettings : Component
{
    public float soundVolumeModifier = 1;
    public float musicVolumeModifier = 1;

    /// <summary>Made from the interface's template on first use; none without one.</summary>
    public static VolumeSettings? Instance
    {
        get
        {
            if (Current<VolumeSettings>.Value == null && GuiSettings.instance?.prefabVolumeSettings is { } template)
                Current<VolumeSettings>.Value = Spawn(template);
            return Current<VolumeSettings>.Value;
        }
    }

    public float GetSoundVolume() => soundVolumeModifier;
    public float GetMusicVolume() => musicVolumeModifier;

    protected override void OnCreated()
    {
        if (Current<VolumeSettings>.Value != null)
        {
            Destroy(Owner);
            return;
        }
        Current<VolumeSettings>.Value = this;
        KeepAcrossScenes(Owner);
    }
}
