namespace Mirelglow;

/// <summary>A sound that one campaign has in place of the usual one.</summary>
[Data]
public sealed class SoundByCampaign
{
    public Campaign campaign;
    public AudioClip? sound;
}
