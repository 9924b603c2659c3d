namespace Mirelglow;

/// <summary>Says in every scene that nothing can be saved, for as long as that is so.</summary>
public sealed class SaveNotice : Component
{
    public required SceneObject plate;

    protected override void OnFrame() => plate.Active = !Store.CanSave;
}
