/*
 * Looks its popup up by name when the scene starts or on Sync, and shows or hides its own object
 * by the answer. A click looks again, so the popup opens only if it exists at that moment.
 */
namespace Mirelglow;

/// <summary>Opens a <see cref="CustomPopup"/>, and hides where there is none of that name.</summary>
public sealed class CustomPopupButton : SimpleButton, IClickListener
{
    public string popupName = "CustomPopupName";

    protected override void OnSceneStart() => Sync();

    public override void Sync() => SyncVisibility();

    public void SyncVisibility()
    {
        Owner.Active = CustomPopup.PopupExists(popupName);
        if (!Owner.Active) TellMissing();
    }

    public void OnClick()
    {
        if (CustomPopup.PopupExists(popupName)) CustomPopup.ShowPopup(popupName);
        else TellMissing();
    }

    void TellMissing() => Log.Error($"Custom popup {popupName} does not exists");
}
