using System.Numerics;

namespace Mirelglow;

/// <summary>Invites friends. Not built yet: it binds the one plain button, and has none for partners.</summary>
public sealed class InviteButtons : Component
{
    public Button? inviteButton;

    public static InviteButtons Generate(SceneObject holder, Button? inviteButton, Action invite)
    {
        var buttons = holder.Add(new InviteButtons { inviteButton = inviteButton });
        buttons.SyncInviteButton(invite);
        return buttons;
    }

    public void SyncInviteButton(Action invite) => inviteButton?.OnClick.Set(invite);
    public void SetAutoFocus(IngamePopupGeneral popup) => popup.AutoFocusButton = inviteButton?.Owner;

    public void SetButtonPositionAndEnable(Vector3 position) => (Owner.LocalPosition, Owner.Active) = (position, true);
}
