/*
 * Plays or stops the particle effect on its own object as popups and the tutorial overlay come and
 * go. The flags select which change events call CheckParticles, which reads the current state and
 * has Show apply it.
 */
namespace Mirelglow;

/// <summary>Particles that stop while popups or a guided lesson cover them.</summary>
public sealed class ParticlesOff : Component
{
    public bool checkPopups = true;
    /// <summary>So many popups do not matter; 0 counts every visible one.</summary>
    public int maxPopups;
    public bool checkTutorial;

    protected override void OnCreated()
    {
        // With both flags off nothing below starts the effect again, so it stays stopped.
        Get<ParticleEffect>()?.Stop();
        CheckParticles();
        if (checkPopups) IngamePopupGeneral.onPopupCountChange += CheckParticles;
        if (checkTutorial) Overlay.onOverlayChange += CheckParticles;
    }

    protected override void OnDestroyed()
    {
        // The flags must still be as they were in OnCreated, or a handler stays on its static
        // event after this component is gone.
        if (checkPopups) IngamePopupGeneral.onPopupCountChange -= CheckParticles;
        if (checkTutorial) Overlay.onOverlayChange -= CheckParticles;
    }

    public void CheckParticles()
    {
        // With maxPopups at 2, two popups leave the effect playing and a third stops it.
        if (checkPopups) Show(maxPopups != 0 ? IngamePopupGeneral.GetAllPopupCount() <= maxPopups : !IngamePopupGeneral.PopupsShown());
        if (checkTutorial) Show(!Overlay.tutorialAcive);
    }

    void Show(bool playing)
    {
        if (Get<ParticleEffect>() is not { } particles) return;
        if (playing)
        {
            particles.Play();
            return;
        }
        particles.Stop();
        particles.Clear();
    }
}
