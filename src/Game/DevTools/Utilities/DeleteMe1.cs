namespace Mirelglow;

/// <summary>Stands where old content has a component that no longer exists, says so, and goes.</summary>
public sealed class DeleteMe1 : Component
{
    protected override void OnCreated()
    {
        Log.Warning("Remove this component (old FlashMouse)", Owner);
        DestroyNow(this);
    }

    public string? GetIntegrityCheckError()
    {
        DestroyNow(this);
        return null;
    }
}
