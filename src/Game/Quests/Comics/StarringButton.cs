namespace Mirelglow;

/// <summary>Leads to the credits: a popup of that name where there is one, else their scene.</summary>
public sealed class StarringButton : SimpleButton, IClickListener
{
    const string Popup = "Credits";

    public bool onlyInMenu;

    protected override void OnSceneStart() => Sync();
    public override void Sync() => SyncVisibility();

    public void SyncVisibility() => Owner.Active = (!onlyInMenu || The.scenesLogic.IsMainMenuScene())
        && (The.config.HasFlag(Flag.HasStarring) && !string.IsNullOrEmpty(The.config.starringScene) || CustomPopup.PopupExists(Popup));

    public void OnClick()
    {
        if (CustomPopup.PopupExists(Popup)) CustomPopup.ShowPopup(Popup);
        else The.scenesLogic.LoadStarring();
    }
}
