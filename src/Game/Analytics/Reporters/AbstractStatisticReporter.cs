namespace Mirelglow;

/// <summary>Takes the collected events to one place.</summary>
public abstract class AbstractStatisticReporter
{
    /// <summary>Its events wait while the device is offline.</summary>
    public virtual bool NeedsNetwork => false;

    public abstract void Write(GameUpdate update);
    public virtual void Init() { }
    public virtual void Shutdown() { }
    public virtual void SetUserId(string id) { }
}
