namespace Mirelglow;

/// <summary>Leads to the level to play next.</summary>
public sealed class PlayNextButton : Component
{
    public void PlayNext() => The.scenesLogic.LoadNextUnlockedLevel();
}
