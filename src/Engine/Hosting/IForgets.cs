namespace Glow;

/// <summary>
/// A run's state that has to hear when a scene has gone. Its fields drop the scene's parts by themselves; this is for what it keeps of
/// them in lists, and for what counts on one scene only.
/// </summary>
public interface IForgets
{
    void ForgetDestroyed();
}
