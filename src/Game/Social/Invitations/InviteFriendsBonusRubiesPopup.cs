namespace Mirelglow;

/// <summary>Takes the place of the other invitations where the configuration promises rubies for them.</summary>
public sealed class InviteFriendsBonusRubiesPopup : InvitationPopup
{
    // As a count of skipped offers, it ends them for good.
    const int NeverOfferAgain = 100;

    public LabelWidget? bonusAmount;

    public static bool IsOffered => The.config.GetSocialInviteBonus > 0 && PopupExists();

    public static bool PopupExists() => PopupManager.PopupExists<InviteFriendsBonusRubiesPopup>();
    public static void ShowPopup(Action? onCloseAction) => Show<InviteFriendsBonusRubiesPopup>(onCloseAction);

    public override void Init()
    {
        base.Init();
        bonusAmount?.Text = $"+{The.config.GetSocialInviteBonus}";
    }

    public override void Invite()
    {
        Prefs.SetInt(PrefsKind.SkipInvite, NeverOfferAgain);
        base.Invite();
    }
}
