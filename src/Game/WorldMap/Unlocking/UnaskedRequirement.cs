/*
 * Keeps the requirement objects for friends, artifacts and VIP hidden whatever the level says. The
 * shared Sync lets the base class store the level and then switches the object off. It does not go
 * through Offer, so a subclass's ActionButton gets no click action or visibility from it.
 */
namespace Mirelglow;

/// <summary>What no level can ask for. Templates may have a place for it, which stays hidden.</summary>
public abstract class UnaskedRequirement : LevelRequirementsButton
{
    public override void Sync(LevelConfigAbstract level)
    {
        base.Sync(level);
        // Follows the base call, which sets only the unlock button's visibility and leaves the
        // object itself as it was.
        HideButton();
    }
}

public sealed class LevelRequirementsButtonFriends : UnaskedRequirement
{
    public LabelWidget? friendsPanelName, friendsPanelDescr;
    public Button? InviteFriendsButton;
    public InviteButtons? inviteButtons;

    protected override Button? ActionButton => InviteFriendsButton;

    /// <summary>
    /// Where a login is possible it comes first, with InviteFriends passed to its popup; otherwise
    /// the invitation opens directly if friends are supported.
    /// </summary>
    public void Invite()
    {
        if (Auth.CanLogin()) LoginPopup.ShowPopup(InviteFriends, forced: false);
        else if (Friends.IsFriendsSupported()) InviteFriends();
        else
        {
            Log.Error("Leaderboards disabled/Friends disabled/Login disabled");
            SmallItemPopup.ShowPopup(Icons.Warning, Localization.Get("FriendsNotSupported"), null);
        }
    }

    public void InviteFriends() => InviteFriendsPopup.ShowPopup(null, random: false);
}

public sealed class LevelRequirementsButtonArtifact : UnaskedRequirement
{
    public Button? BuyCampaignButton;
    public LabelWidget? buyCampaignsDescr;

    protected override Button? ActionButton => BuyCampaignButton;
}

public sealed class LevelRequirementsButtonVip : UnaskedRequirement
{
    public Button? VipButton;
    public LabelWidget? vipButtonLabel;

    protected override Button? ActionButton => VipButton;
}
