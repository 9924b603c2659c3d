/*
 * Shows the invitation, postcard, rating and promo code popups. The invitation samples first fill
 * the friend lists through MeetFriends, and two of them then use ShowMilestones to open the popup
 * and replace the rewards on its buttons. Cards and promo codes are built from fixed values and
 * need no friends. Changes to the save, the config and the partner outlast the popup.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<InviteFriendsPopup>] static void InviteFromList() => AsCustomer(static () =>
    {
        MeetFriends();
        // Adds 23 invitations under the keys invited0 to invited22. Assigning by key means a
        // second run overwrites them instead of failing on duplicates. The save is there because
        // AsCustomer ensures it.
        for (int number = 0; number < 23; number++)
            The.progress!.InvitedFriends["invited" + number] = new FriendInvitation(0, "invited" + number);
        The.progress!.RewardStatus[BonusKind.Event10] = new RewardsStatus { state = RewardsState.Received };
        InviteFriendsPopup.ShowPopup(null, random: true);
    });

    [Sample<InviteFriendsPopup>] static void InviteFromCrowd()
    {
        var partner = SamplePartner.Use(PartnerKind.Facebook);
        // Drops as many entries from the front as there are neighbour ids: with 3 ids, the list
        // begins at the fourth friend. This relies on MeetFriends putting the neighbours first.
        partner.Invitable = MeetFriends(Crowd)[neighbourIds.Length..];
        partner.Invitable.ForEach(friend => friend.CanInvite = true);
        var popup = ShowMilestones(RewardType.GOLD, RewardType.STARS, RewardType.ITEM);
        // Empties the popup's own list before the panel is given the recycled one, so that the two
        // do not show together.
        popup.SetFriends([]);
        popup.existingFriendsPanel.LocalPosition = default;
        popup.existingFriendsPanel.Add<EmptyWidget>();
        // The count is set last, once the template, size and Fill are in place and the list is in
        // the panel. Only six lines are pooled, however many friends there are, so Fill has to set
        // a reused line completely.
        popup.existingFriendsPanel.Add(new RecycledList
        {
            ItemTemplate = Assets.Load<SceneObject>("social/invitations/Line"), ItemSize = 124,
            PoolSize = 6, Fill = InfiniteItemBehavior.Fill,
        }).Count = partner.Invitable.Count;
    }

    [Sample<InviteFriendsPopup>] static void InviteForBoosters()
    {
        MeetFriends();
        ShowMilestones(RewardType.BOOSTER, RewardType.REWARDSPACK, RewardType.RUBIES);
    }

    /// <summary>With rewards that the game's own milestones do not have.</summary>
    static InviteFriendsPopup ShowMilestones(params RewardType[] rewards)
    {
        InviteFriendsPopup.ShowPopup(null, random: true);
        var popup = Stage.First<InviteFriendsPopup>()!;
        // Zip stops at the shorter side: three rewards reach at most the first three buttons, and
        // further buttons keep what the popup gave them. Inactive ones count too, so the pairing
        // follows the order of the children, not what is visible.
        foreach (var (milestone, reward) in popup.Owner.AllInChildren<InviteEventButton>(inactiveToo: true).Zip(rewards))
            foreach (var view in milestone.Owner.AllInChildren<EventObject>(inactiveToo: true))
                view.Show(new FriendEventConfig
                {
                    eventRewardType = reward,
                    rewardAmount = 25,
                    spellKind = SpellKind.Joker,
                    artifactKind = Enum.GetValues<ArtifactKind>()[1],
                });
        return popup;
    }

    [Sample<InviteFriendsSimplePopup>] static void Invite()
    {
        MeetFriends();
        InviteFriendsSimplePopup.ShowPopupInternal(null);
    }

    [Sample<InviteFriendsBonusRubiesPopup>] static void InviteForRubies()
    {
        MeetFriends();
        // The bonus is 25 just while the popup is being opened and 0 afterwards, so the popup has
        // to read it during ShowPopup.
        The.config.GetSocialInviteBonus = 25;
        InviteFriendsBonusRubiesPopup.ShowPopup(null);
        The.config.GetSocialInviteBonus = 0;
    }

    [Sample<PostcardPopup>] static void InvitationCard() => PostcardPopup.ShowInvitation(null, null);

    [Sample<PostcardPopup>] static void WinCard() =>
        PostcardPopup.ShowPost(new ShareObject(ShareActionTypes.Win, "",
            new() { ["levelNumber"] = "27", ["levelScore"] = Numbers.Write(16860), ["starCountAmount"] = "2" }));

    [Sample<PostcardPopup>] static void BonusCard() => PostcardPopup.ShowPost(
        ShareFunctions.GetShareObjectBonus(new BonusResponse
        {
            bonusType = BonusType.PER_DAY_CHAINED, rewardType = RewardType.RUBIES, amount = 15, day = 2,
        })!);

    [Sample<AddressPopup>] static void UnopenedAddress() =>
        AddressPopup.ShowPopup("https://store.example/store/apps/details?id=com.mirelglow.game&hl=en");

    [Sample<WaitingForSharePopup>] static void WaitingForShare() => WaitingForSharePopup.ShowPopup(null);
    [Sample<RateGamePopup>] static void Rate() => RateGamePopup.ShowPopup(null);

    [Sample<RateGamePopup>] static void RateByStars()
    {
        var popup = PrefabLibrary.GetPreloadedPopup<RateGamePopup>(popupIndex: 1)!;
        popup.Init(Localization.Get("RateGameSuggestion"), Localization.Get("RateYes"), "", "");
        popup.StartAnimation();
        // Index 2 is the third star, tapped through the same handler as a real tap. It comes after
        // Init and StartAnimation, so the popup is already set up when it responds.
        popup.StarTapped(popup.RateStarsON[2].Parent!);
    }

    [Sample<PromoCodePopup>] static void PromoCode() => PromoCodePopup.ShowPopup(Localization.Get("PromoWords"), "", null, null);

    [Sample<PromoCodePopup>] static void PromoCodeAndContact() =>
        PromoCodePopup.ShowPopup($"UID:5F3A9C01\n{Localization.Get("LetUsKnow")}", Localization.Get("ContactUs"), static () => { }, null);
}
