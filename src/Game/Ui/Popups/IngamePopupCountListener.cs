namespace Mirelglow;

/// <summary>Slides things of the screen away while popups are open, and back afterwards.</summary>
public class IngamePopupCountListener : Component
{
    /// <summary>For ourselves: shows the counts.</summary>
    public LabelWidget? label;
    public SceneObject? enableDisableSceneObject;
    /// <summary>The same for an object of the scene, in its units.</summary>
    public SceneObject? enableDisableSceneObjectWorld;

    [NotStored] public bool visible = true;
    [NotStored] public int prevPopupCount;

    protected override void OnCreated()
    {
        IngamePopupGeneral.onPopupCountChange += OnPopupCountChange;
        OnPopupCountChange();
    }

    protected override void OnDestroyed() => IngamePopupGeneral.onPopupCountChange -= OnPopupCountChange;
    protected override void OnEnabled() => OnPopupCountChange();
    protected override void OnSceneStart() => OnPopupCountChange();

    public void CallResize() => OnPopupCountChange();

    public virtual void OnPopupCountChange()
    {
        int all = IngamePopupGeneral.GetAllPopupCount();
        label?.Text = $"Visible:{IngamePopupGeneral.GetVisiblePopupCount()} - all:{all}";
        prevPopupCount = all;
        if (visible == all < 1) return;
        visible = all < 1;
        if (visible) Show();
        else Hide();
    }

    public void Show() => Move(0);

    /// <summary>Out at the right.</summary>
    public void Hide() => Move(-1);

    void Move(int index)
    {
        if (enableDisableSceneObject != null) GuiSettings.StartTilesMove(enableDisableSceneObject, index, world: false, null);
        if (enableDisableSceneObjectWorld != null) GuiSettings.StartTilesMove(enableDisableSceneObjectWorld, index, world: true, null);
    }
}
