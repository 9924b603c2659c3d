namespace Mirelglow;

/// <summary>Draws the eye to moves or time that run out.</summary>
public sealed class LimitWarning : Component
{
    public Widget? WarningObject;
    public ParticleEffect? WarningParticles;
    public int WarningParticlesEmitRate = 1;

    public void Play()
    {
        if (WarningObject != null) UIUtils.AnimateGhost(WarningObject.Owner, scaleFactor: 3);
        WarningParticles.Alive()?.Emit(WarningParticlesEmitRate);
        SoundUtils.PlaySound(SoundFxManager.instance?.lowMovesTimeLeft);
    }
}
