namespace Glow;

/// <summary>
/// A run's state that holds parts of a scene. When a scene has gone it drops those that went along: nobody may ask for them for
/// hours, and each would keep all that it ever referred to.
/// </summary>
public interface IForgets
{
    void ForgetDestroyed();
}
