namespace Mirelglow;

// The player's own record. Records are logged and shown, so this one goes by an alias of the login.
public static partial class Friends
{
    /// <summary>Of the preference that holds the name which the player has chosen.</summary>
    public const string NameKey = "PlayerName";

    const string Nameless = "Player";

    /// <summary>Holds the nickname that the player has chosen.</summary>
    public static PlayerInfoResponse? myPlayerInfo => State.MyNick;

    static string MyUid => Auth.AliasOf(Auth.GetClientUid());
    static GenderKind ChosenGender => (GenderKind)Prefs.GetInt(PrefsKind.PlayerGender, (int)GenderKind.Male);

    /// <summary>Whether other people may see the player's name.</summary>
    public static bool HasCompany => Auth.IsAuthorized() && IsFriendsSupported() && !ServerChoice.IsBuiltIn;

    /// <summary>None while the record has only the word for any player.</summary>
    public static string? MyName => GetMyInfo()?.GetFullName() is { Length: > 0 } name and not Nameless ? name : null;

    public static bool IsMe(FriendInfo? friend) => friend != null && friend == State.Me;

    /// <summary>With the scores of the save as it is now. None until there is a partner service.</summary>
    public static FriendInfo? GetMyInfo()
    {
        if (The.paymentService is not { } partner)
        {
            if (State.Me == null) Log.Info("Returning null my friend info! The.paymentService: ");
            return State.Me;
        }
        var me = State.Me ?? MakeMyInfo(partner);
        if (me.name == "") me.name = Nameless;
        // The device may learn its id later than a screen asks.
        if (string.IsNullOrEmpty(me.uid)) me.uid = MyUid;
        if (me.uid == "") Log.Warning($"Empty MY uid. The Auth.GetClientUid was: . The.paymentService: {partner}");
        FillMyScores();
        FillMyGender();
        return me;
    }

    static FriendInfo MakeMyInfo(AbstractPaymentService partner)
    {
        var me = State.Me = State.Friends.GetValueOrDefault(Auth.GetClientUid()) ?? new FriendInfo
        {
            name = partner.GetClientName(), photo = "", uid = MyUid,
        };
        me.CheckFriendInfoResponse();
        if (State.MyInfo != null) ConvertPlayerInfoResponseToFriendInfoResponce(me, State.MyInfo);
        else if (Auth.IsAuthorized()) RequestMyPlayerInfoResponse(null);
        return me;
    }

    /// <summary>For texts that follow the player's gender.</summary>
    public static GenderKind GetMyGender() => State.Me is { gender: not GenderKind.None } me ? me.gender : ChosenGender;

    public static void FillMyScores() => State.Me?.CheckFriendInfoResponse().campaigns = ProgressLogic.GetAllLevelScores();

    public static void FillMyGender() => State.Me?.gender = GetMyGender();

    /// <summary>The player is who a partner's network says; the request tells the server. None without a login.</summary>
    public static SyncMyInfoRequest? CreateSyncMyInfoRequest(string name, string photo, string gender, int age, string lang)
    {
        // An open ranking knows the player by the record, so that stays the same.
        var me = State.Me ??= new FriendInfo();
        me.name = name;
        me.photo = photo;
        me.mTex = null;
        me.uid = MyUid;
        me.gender = gender == "female" ? GenderKind.Female : GenderKind.Male;
        return Server.WrapRequest(new SyncMyInfoRequest { name = name, photo = photo, gender = gender, age = age, lang = lang });
    }

    /// <summary>Tells the server the chosen name, again and again until it has confirmed it.</summary>
    public static void Introduce()
    {
        if (!HasCompany) return;
        string name = new PrefsString(NameKey, "");
        if (name == "" || name == State.ConfirmedName) return;
        string gender = GetMyGender() == GenderKind.Female ? "female" : "";
        Server.SendPostRequest(CreateSyncMyInfoRequest(name, "", gender, 0, EnumText.Name(The.languageSetup.CurrentLanguage)),
            answer => State.ConfirmedName = WWWRequestEncoder.IsConfirmed(answer, out _) ? name : null);
    }

    /// <summary>The account is being deleted: the next one begins without a name.</summary>
    public static void ForgetMe()
    {
        new PrefsString(NameKey, "").SetValue("");
        // The login that it was chosen under may be gone already.
        Store.Delete(NameKey + Auth.GetClientUid());
        State.Me = null;
        State.MyInfo = null;
        State.MyNick = null;
        State.ConfirmedName = null;
        State.Gifts.Clear();
    }

    public static void RequestMyPlayerInfoResponse(Action<PlayerInfoResponse>? callback) => AskForPlayerInfo(static () => Nameless, info =>
    {
        SetPlayerInfoResponse(info);
        callback?.Invoke(info);
    });

    /// <summary>For the choice of a name: a player without one is given a made-up one.</summary>
    public static void RequestPlayerInfo(Action<PlayerInfoResponse>? callback) => AskForPlayerInfo(LanguageUtils.GenerateMyName, info =>
    {
        Log.Info("Got RequestPlayerInfo" + info);
        SetPlayerInfo(info);
        callback?.Invoke(info);
    });

    static void AskForPlayerInfo(Func<string> missingNick, Action<PlayerInfoResponse> take) =>
        Server.SendPostRequest(PlayerInfoRequest.GetPlayerInfoRequest(), answer =>
        {
            if (!WWWRequestEncoder.TryDecodeResponse(answer, PlayerInfoResponse.Deserialize, out var info) || info == null) return;
            if (string.IsNullOrEmpty(info.nick)) info.nick = missingNick();
            take(info);
        });

    public static void SetPlayerInfoResponse(PlayerInfoResponse response)
    {
        if (response == State.MyInfo) return;
        State.MyInfo = response;
        if (State.Me != null) ConvertPlayerInfoResponseToFriendInfoResponce(State.Me, response);
    }

    /// <summary>Fills what the record lacks.</summary>
    public static void ConvertPlayerInfoResponseToFriendInfoResponce(FriendInfo? friendInfo, PlayerInfoResponse? playerInfo)
    {
        if (playerInfo == null) return;
        if (friendInfo == null)
        {
            State.Me = new FriendInfo { name = "", photo = "", uid = "" };
            Log.Error("Got empty friend info object, while converting player responce!");
            return;
        }
        if (string.IsNullOrEmpty(friendInfo.photo)) friendInfo.photo = playerInfo.photo;
        if (string.IsNullOrEmpty(friendInfo.name)) friendInfo.name = playerInfo.nick;
        if (friendInfo.CheckFriendInfoResponse() is { rating: 0 } progress) progress.rating = (int)playerInfo.rating;
    }

    public static void SetPlayerInfo(PlayerInfoResponse playerInfo) => State.MyNick = playerInfo;
    public static void SetPlayerInfo(PrefsString nickname) => (State.MyNick ??= new PlayerInfoResponse()).nick = nickname;
}
