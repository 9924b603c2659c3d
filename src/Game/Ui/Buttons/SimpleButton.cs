namespace Mirelglow;

/// <summary>The base of buttons that decide for themselves how they look and whether they are there.</summary>
public class SimpleButton : Component
{
    /// <summary>Shows the button as things are now.</summary>
    public virtual void Sync() => Log.Info("Virtual sync of simple button: " + Name);

    public void SyncInternal() => Sync();
}
