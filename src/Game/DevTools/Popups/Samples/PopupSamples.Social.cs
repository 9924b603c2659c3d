namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<InviteFriendsPopup>] static void InviteFromList() => AsCustomer(static () =>
    {
        MeetFriends();
        for (int number = 0; number < 23; number++) The.progress!.InvitedFriends["invited" + number] = new FriendInvitation(0, "invited" + number);
        The.progress!.RewardStatus[BonusKind.Event10] = new RewardsStatus { state = RewardsState.Received };
        InviteFriendsPopup.ShowPopup(null, random: true);
    });

    [Sample<InviteFriendsSimplePopup>] static void Invite()
    {
        MeetFriends();
        InviteFriendsSimplePopup.ShowPopupInternal(null);
    }

    [Sample<InviteFriendsBonusRubiesPopup>] static void InviteForRubies()
    {
        MeetFriends();
        The.config.GetSocialInviteBonus = 25;
        InviteFriendsBonusRubiesPopup.ShowPopup(null);
        The.config.GetSocialInviteBonus = 0;
    }

    [Sample<PostcardPopup>] static void InvitationCard() => PostcardPopup.ShowInvitation(null, null);

    [Sample<PostcardPopup>] static void WinCard() =>
        PostcardPopup.ShowPost(new ShareObject(ShareActionTypes.Win, "", new() { ["levelNumber"] = "27", ["levelScore"] = "16860", ["starCountAmount"] = "2" }));

    [Sample<PostcardPopup>] static void BonusCard() => PostcardPopup.ShowPost(
        ShareFunctions.GetShareObjectBonus(new BonusResponse { bonusType = BonusType.PER_DAY_CHAINED, rewardType = RewardType.RUBIES, amount = 15, day = 2 })!);

    [Sample<AddressPopup>] static void UnopenedAddress() => AddressPopup.ShowPopup("https://store.example/store/apps/details?id=com.mirelglow.game&hl=en");
    [Sample<WaitingForSharePopup>] static void WaitingForShare() => WaitingForSharePopup.ShowPopup(null);
    [Sample<RateGamePopup>] static void Rate() => RateGamePopup.ShowPopup(null);

    [Sample<RateGamePopup>] static void RateByStars()
    {
        var popup = PrefabLibrary.GetPreloadedPopup<RateGamePopup>(popupIndex: 1)!;
        popup.Init(Localization.Get("RateGameSuggestion"), Localization.Get("RateYes"), "", "");
        popup.StartAnimation();
        popup.StarTapped(popup.RateStarsON[2].Parent!);
    }

    [Sample<PromoCodePopup>] static void PromoCode() => PromoCodePopup.ShowPopup(Localization.Get("PromoWords"), "", null, null);

    [Sample<PromoCodePopup>] static void PromoCodeAndContact() =>
        PromoCodePopup.ShowPopup($"UID:5F3A9C01\n{Localization.Get("LetUsKnow")}", Localization.Get("ContactUs"), static () => { }, null);
}
