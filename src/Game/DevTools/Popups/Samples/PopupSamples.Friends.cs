/*
 * Samples of mail, gifts, profiles and the level popups that show friends. Nearly all start with
 * MeetFriends, which replaces the friends by made-up ones with scores, since the popups read them
 * from Friends. Helpers then add gifts, letters or timers before the popup opens. A sample that
 * needs a certain partner must call SamplePartner.Use before MeetFriends, which brings its own
 * only if there is none.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    /// <summary>
    /// Must stay above the mailbox's capacity by at least five, for ShowMail takes senders up to
    /// five places further on than the letter's number.
    /// </summary>
    const int Crowd = 500;

    static readonly string[] neighbourIds = ["fox", "badger", "hare", "frog", "squirrel", "duck", "mouse", "mole"];

    // What players may type.
    static readonly string[] awkwardNames =
        ["Maximiliana Wolfeschlegelsteinhausen-Bergerdorff the Third", "", "[ff0000]Red[-] [ruby]\n{0}", "\u202Eمریم گل‌بهار"];

    /// <summary>The neighbours and then players, all with scores on the sample level and the levels before it.</summary>
    internal static List<FriendInfo> MeetFriends(int count = 8)
    {
        var place = Level.levelParameters!;
        StoryOrder.IsTold = false;                                     // the first chapter keeps friends off the popups
        Store.Set(Friends.FakeFriendsKey, 1);
        // A partner that is already there stays, so StartOnNetwork keeps its leaderboards.
        if (The.paymentService == null) SamplePartner.Use(PartnerKind.Facebook);
        Friends.UpdateFriends([.. Enumerable.Range(0, count).Select(number =>
        {
            // Negative for the first eight, who are neighbours known by uid alone. Number 8 is
            // player 0 and gets the first awkward name; from player 4 on they are called "Friend
            // 4" and so forth. The empty name is kept, since only null is replaced.
            int player = number - neighbourIds.Length;
            var friend = player < 0 ? new FriendInfo { uid = "neighbour-" + neighbourIds[number] }
                : new FriendInfo
                {
                    uid = "player" + player,
                    name = awkwardNames.ElementAtOrDefault(player) ?? "Friend " + player,
                    online = player % 3 == 0,
                };
            friend.CheckFriendInfoResponse();
            for (int level = 1; level <= place.index; level++)
                friend.AddScore(place.campaign, level, Level.GetNeededScoreFor(3) + 4200 - number % 12 * 1140 - number / 12 * 20);
            return friend;
        })]);
        return Friends.GetFriends();
    }

    /// <summary>
    /// There are only eight friends to take from, so a higher count still gives eight gifts.
    /// </summary>
    static List<GiftResponse> GiftsOf(GiftType kind, int count) =>
        [.. MeetFriends().Take(count).Select(friend => new GiftResponse { id = friend.uid, uid = friend.uid, type = kind })];

    static void ShowGifts(GiftType kind, int count, Action<GiftResponse, List<GiftResponse>, GiftType, Action?> show)
    {
        var gifts = GiftsOf(kind, count);
        // The last gift is the one shown, together with the whole list, so the count must be at
        // least 1.
        show(gifts[^1], gifts, kind, null);
    }

    /// <summary>
    /// 18754 seconds, which is 5 hours, 12 minutes and 34 seconds. It holds for this kind of gift
    /// only.
    /// </summary>
    static void LetWait(FriendInfo friend, GiftType kind) => friend.giftTimers[kind] = new RealTimer(5 * 3600 + 754);

    static void ShowMail(int letters)
    {
        var friends = MeetFriends(Crowd);
        GiftType[] kinds = [GiftType.LIFE, GiftType.GIFT, GiftType.LIFE, GiftType.UNLOCK];
        // Letter 1 is a message with presents and no sender. Letters 0 and 2 come from neighbours,
        // and from letter 3 on the sender is five places further, so letter 3 is from friend 8,
        // the first with an awkward name. The falling dates make each letter older than the one
        // before.
        for (int i = 0; i < letters; i++)
            The.progress!.mailbox.Add(i == 1
                ? new GiftResponse
                {
                    id = "letter",
                    type = GiftType.MESSAGE,
                    date = -i,
                    data = """{"items":[{"type":"RUBIES","amount":20},{"type":"BOOSTER","item":"Joker","amount":2}]}""",
                }
                : new GiftResponse { id = $"{i}", uid = friends[i < 3 ? i : i + 5].uid, type = kinds[i % kinds.Length], date = -i });
        MailBoxPopup.ShowPopup();
    }

    static void WinAmong(int friends)
    {
        MeetFriends(friends);
        var place = Level.levelParameters!;
        // Among eight friends this is fourth place, below those at 4200, 3060 and 1920 and above
        // the one at 780.
        ProgressLogic.GetLevelProgress(place.campaign, place.index)!.MaxScores = Level.GetNeededScoreFor(3) + 1380;
        Won();
    }

    [Sample<MailBoxPopup>] static void FullMailbox() => ShowMail(Mailbox.Capacity);
    [Sample<MailBoxPopup>] static void TwoLetters() => ShowMail(2);
    [Sample<MailBoxPopup>] static void EmptyMailbox() => ShowMail(0);
    [Sample<WinLevelPopup>] static void WonAmongFriends() => WinAmong(8);
    [Sample<WinLevelPopup>] static void WonAmongCrowd() => WinAmong(Crowd);

    [Sample<DifficultySelectorPopup>] static void StartAmongFriends()
    {
        MeetFriends();
        LevelStart();
    }

    [Sample<DifficultySelectorPopup>] static void StartBeforeLogin()
    {
        SamplePartner.Use(PartnerKind.None);
        LevelStart();
    }

    [Sample<DifficultySelectorPopup>] static void StartOnNetwork()
    {
        SamplePartner.Use(PartnerKind.Facebook).HasLeaderboards = true;
        MeetFriends(3);
        LevelStart();
        // The popup must be open by now, as its list of scores is changed in place. The last call
        // sets the level again, so that the list is filled with the new invite buttons.
        var scores = Stage.First<DifficultySelectorPopup>()!.friendScores!;
        scores.inviteButtons = AddChild(scores.cards.Owner, Assets.Load<InviteButtons>("social/invitations/Card")!);
        scores.moveInviteButtonToScrollView = true;
        scores.InviteButtonAtBeginning = false;
        scores.SetLevelConfig(Level);
    }

    [Sample<SmallItemPopup>] static void ConfirmLife() =>
        WithConfirmation(static friends => Friends.ConfirmSendGiftAction([friends[2]], static () => { }));

    [Sample<SmallItemPopup>] static void ConfirmHelp() =>
        WithConfirmation(static friends => Friends.RequestGifts(friends, GiftType.ITEM_REQUEST, null, ""));

    static void WithConfirmation(Action<List<FriendInfo>> ask)
    {
        // The flag has to be there before the question is asked, and it stays set for the rest of
        // the run.
        The.config.flags.Add(Flag.HasGiftConfirmations);
        The.config.Reset();
        ask(MeetFriends());
    }

    [Sample<FriendProfilePopupNew>] static void NeighbourProfile() => FriendProfilePopup.ShowPopup(MeetFriends()[2], null);

    [Sample<FriendProfilePopupNew>] static void PlayerProfile()
    {
        // The ninth friend is the first player, the one with the very long name. The timer makes
        // the profile show a life already sent.
        var friend = MeetFriends(9)[8];
        LetWait(friend, GiftType.LIFE);
        FriendProfilePopup.ShowPopup(friend, null);
    }

    /// <summary>
    /// Shown straight from the library, because FriendProfilePopup.ShowPopup brings up the newer
    /// class, as the two samples above declare.
    /// </summary>
    [Sample<FriendProfilePopup>] static void PlainProfile() =>
        PrefabLibrary.Show<FriendProfilePopup>(null, popup => popup.SetFriendInfo(MeetFriends()[6]));

    [Sample<SendGiftPopup>] static void SendLife() => SendGiftPopup.ShowPopup(MeetFriends()[3], null);
    [Sample<SendMassGiftPopup>] static void SendLives() => Pick(Crowd, GiftType.LIFE, SendMassGiftPopup.ShowPopup);
    [Sample<AskMassGiftPopup>] static void AskForLives() => Pick(8, GiftType.GIFT, AskMassGiftPopup.ShowPopup);
    [Sample<AskMassKeysPopup>] static void AskForKeys() => Pick(4, GiftType.UNLOCK, AskMassKeysPopup.ShowPopup);
    [Sample<ReceivedGiftPopup>] static void LivesReceived() => ShowGifts(GiftType.LIFE, 3, ReceivedGiftPopup.ShowPopup);
    [Sample<ReceivedKeyPopup>] static void KeyReceived() => ShowGifts(GiftType.UNLOCK_ACCEPTED, 1, ReceivedKeyPopup.ShowPopup);
    [Sample<RequestGiftPopup>] static void LifeRequested() => ShowGifts(GiftType.GIFT, 1, RequestGiftPopup.ShowPopup);
    [Sample<RequestKeyPopup>] static void KeysRequested() => ShowGifts(GiftType.UNLOCK, 5, RequestKeyPopup.ShowPopup);
    [Sample<GiftSentPopup>] static void LifeSent() => GiftSentPopup.ShowPopup(null);
    [Sample<MultipleGiftSentPopup>] static void LivesSent() => MultipleGiftSentPopup.ShowPopup(null);
    [Sample<GiftRequestedPopup>] static void LivesAskedFor() => GiftRequestedPopup.ShowPopup(null);
    [Sample<PickAFriendPopup>] static void NobodyPicked() => PickAFriendPopup.ShowPopup();
    [Sample<GiftNotSentInvitePopup>] static void NoFriends()
    {
        // With a count of 0 the list of friends is emptied, whatever an earlier sample left in it.
        MeetFriends(0);
        GiftNotSentInvitePopup.ShowPopup(null);
    }

    [Sample<GiftCardPopup>] static void GiftCard() => GiftCardPopup.ShowPopup(null);

    [Sample<GiftNotSentTimerPopup>] static void AllServed()
    {
        // Each friend has to wait; a single one without a timer could still be served.
        foreach (var friend in MeetFriends()) LetWait(friend, GiftType.LIFE);
        GiftNotSentTimerPopup.ShowPopup(null);
    }

    [Sample<GiftNotSentTimerPopup>] static void AllAsked()
    {
        foreach (var friend in MeetFriends()) LetWait(friend, GiftType.GIFT);
        // The kind must match that of the timers just set.
        GiftNotSentTimerPopup.ShowPopup(null, GiftType.GIFT);
    }

    /// <summary>
    /// Sets how many friends there are to pick from, then opens the popup for that kind of gift.
    /// </summary>
    static void Pick(int friends, GiftType kind, Action<GiftType, Action?> show)
    {
        MeetFriends(friends);
        show(kind, null);
    }
}
