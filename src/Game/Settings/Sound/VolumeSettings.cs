namespace Mirelglow;

/// <summary>How loud this game's sounds and music are beside the player's own volumes. One lives through all scenes.</summary>
public sealed class VolumeSettings : Component
{
    sealed class Place
    {
        public VolumeSettings? Singleton;
    }

    public float soundVolumeModifier = 1;
    public float musicVolumeModifier = 1;

    /// <summary>Made from the interface's template on first use; none without one.</summary>
    public static VolumeSettings? Instance
    {
        get
        {
            var place = Host.Current.State<Place>();
            if (place.Singleton.Alive() == null && GuiSettings.GetInstance()?.prefabVolumeSettings is { } template) place.Singleton = Spawn(template);
            return place.Singleton.Alive();
        }
    }

    public float GetSoundVolume() => soundVolumeModifier;
    public float GetMusicVolume() => musicVolumeModifier;

    protected override void OnCreated()
    {
        var place = Host.Current.State<Place>();
        if (place.Singleton.Alive() != null)
        {
            Destroy(Owner);
            return;
        }
        place.Singleton = this;
        KeepAcrossScenes(Owner);
    }
}
