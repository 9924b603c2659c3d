using System.Numerics;

namespace Mirelglow;

/// <summary>The buttons that invite friends.</summary>
public sealed class InviteButtons : NetworkButtons
{
    public Button? InviteButton, InviteButtonFb, InviteButtonOk, InviteButtonGoogle, InviteButtonVK, InviteButtonKakao;

    [NotStored] public Action? InviteAction;
    /// <summary>The button that shows.</summary>
    [NotStored] public SceneObject? autoFocusButton;

    protected override Button? Plain => InviteButton;

    protected override (Button?, Button?, Button?, Button?, Button?) Networks =>
        (InviteButtonFb, InviteButtonOk, InviteButtonGoogle, InviteButtonVK, InviteButtonKakao);

    /// <summary>For a template that lacks them.</summary>
    public static InviteButtons Generate(SceneObject go, Button? inviteButton, Action inviteAction)
    {
        Log.Error("No invite button present:" + go.Name);
        return go.Add(new InviteButtons { InviteButton = inviteButton, InviteAction = inviteAction });
    }

    public void SyncInviteButton(Action inviteFunction)
    {
        InviteAction = inviteFunction;
        autoFocusButton = Bind(inviteFunction, Friends.IsFriendsSupported() && Auth.GetCurrentPartnerKind() != PartnerKind.Esvoe)?.Owner;
    }

    public void EnableInviteButton(Button? newInviteButton) => autoFocusButton = Enable(newInviteButton)?.Owner;
    public void DisableMainInviteButton() => InviteButton?.Owner.Active = false;

    public void SetAutoFocus(IngamePopupGeneral popup)
    {
        if (autoFocusButton != null) popup.SetAutoFocusButton(autoFocusButton);
    }

    public void SetButtonPositionAndEnable(Vector3 position)
    {
        if (autoFocusButton != null) (autoFocusButton.LocalPosition, autoFocusButton.Active) = (position, true);
    }
}
