namespace Mirelglow;

/// <summary>Says in every scene that nothing can be saved, for as long as that is so.</summary>
public sealed class SaveNotice : Component
{
    public required SceneObject plate;

    /// <summary>It takes the place of the scene's own one, which popups cover.</summary>
    public bool isOverPopups;

    protected override void OnFrame() => plate.Active = !Store.CanSave && IngamePopupGeneral.PopupsShown() == isOverPopups;
}
