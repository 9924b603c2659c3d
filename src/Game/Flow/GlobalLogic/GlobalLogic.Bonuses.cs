namespace Mirelglow;

public static partial class GlobalLogic
{
    /// <summary>The first levels are not interrupted.</summary>
    public const int FirstLevelWithBonuses = 7;

    /// <summary>Shows one bonus or gift. The next one waits for another map, unless the player has bought it.</summary>
    public static void ShowGiftsAndBonusesPopup()
    {
        if (Auth.IsAuthEnabled() && Auth.currentAuth == null)
        {
            Log.Info("ShowGiftsAndBonusesPopup not ready - currentAuth =null");
            return;
        }
        // In the editor nothing is saved: a bonus given there would be gone.
        if (ScenesLogic.IsOutsideCampaign) return;
        if (The.scenesLogic.IsGameScene() || The.gameLogicAbstract != null || IsTooEarlyForBonuses()) return;
        if (WorldMapLogic.instance is { HasOpened: false } || Storytelling.IsRunning || BonusPopup.IsAnyShown) return;
        if (QuietMoment.IsAfterVisit && Auth.loginData?.bonuses is not [{ isPaid: true }, ..]) return;
        if (Auth.loginData == null) Log.Error("NULL Auth.loginData!!");
        if (Auth.loginData?.bonuses is { Count: > 0 } bonuses) ShowFirstBonus(bonuses);
        else if (Friends.GiftCount > 0) ShowFirstGift();
    }

    public static bool IsBeforeFirstBonus() =>
        The.config.HasFlag(Flag.Mirelglow)
            && ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal)?.GetTotalIndex() < FirstLevelWithBonuses;

    static bool IsTooEarlyForBonuses() => IsBeforeFirstBonus() || The.config.HasFlag(Flag.Mirelglow) && The.scenesLogic.IsMainMenuScene();

    static void ShowFirstBonus(List<BonusResponse> bonuses)
    {
        Log.Info("Found bonuses, size:" + bonuses.Count);
        foreach (var found in bonuses) Log.Info("Bonus: " + found);
        var bonus = bonuses[0];
        bonuses.RemoveAt(0);
        RewardHelper.ShowPopup(bonus, () =>
        {
            OwedBonuses.Settle(bonus);
            ApplyBonusIfPossible(bonus);
            // The calendar has a show of its own.
            if (bonus.bonusType != BonusType.PER_DAY_CHAINED) bonus.GetRewardsArray().ForEach(RewardFlight.Start);
            ShowGiftsAndBonusesPopup();
        });
    }

    static void ShowFirstGift()
    {
        if (IngamePopupGeneral.GetLastVisiblePopup() is MailBoxPopup) return;
        // Once the player knows of the last gifts, those in the mailbox must not stand in the way of what is news.
        Friends.currentGifts.RemoveAll(old => GuiBase.shownGiftPopupsList.Contains(old.type)
            || !Friends.HasNews && The.progress?.mailbox.Contains(old) == true);
        Friends.HasNews = false;
        // Those that only the mailbox shows must not stand in the way either.
        for (bool isShown = false; !isShown && Friends.GetFirstGift() is { } gift; Friends.RemoveFirstGift())
            isShown = GuiBase.GiftResponsePopups(gift, Friends.currentGifts, ShowGiftsAndBonusesPopup);
        GuiBase.UpdateResourceListeners(ResourceType.Mail, "ShowGiftsAndBonusesPopup");
    }

    /// <summary>Rubies are left out where the server keeps the wallet: it has credited them itself.</summary>
    public static void ApplyBonusIfPossible(BonusResponse? bonus)
    {
        if (bonus == null)
            Log.Error("bonusResponse is NULL - not able to give a reward. Sorry..");
        else if (!bonus.isPaid && (bonus.rewardType != RewardType.RUBIES || The.partnerSetup.currentPartnerConfig.localWealth))
            RewardHelper.Process(bonus);
    }

    /// <summary>What a player posts about a won level.</summary>
    public static ShareObject GetShareObjectWin(int starsCount, DifficultyLevel difficulty)
    {
        var place = The.levelAbstract?.levelParameters;
        int total = place?.indexTotal ?? 0;
        var arguments = new OrderedDictionary<string, string>
        {
            ["levelNumber"] = total.ToString(),
            ["levelScore"] = Numbers.Write(The.gameLogicAbstract?.score ?? 0),
            ["difficultyLevel"] = Localization.Get(EnumText.Name(difficulty)),
            ["starCount"] = Utils.Multiply("*", starsCount),
            ["starCountAmount"] = starsCount.ToString(),
            ["username"] = Friends.GetMyInfo()?.name ?? Localization.Get("Username"),
        };
        string campaign = EnumText.Name(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal));
        string picture = $"{ShareFunctions.GetImageFolder()}Win/{campaign}_{starsCount}.png";
        var message = new ShareObject(ShareActionTypes.Win, picture, arguments)
        {
            CurrentLevelIndex = place?.index ?? 0, CurrentLevelTotalIndex = total,
        };
        Log.Info(message.ToString());
        return message;
    }

    public static void SetEnableNotifications(int enable)
    {
        Log.Info("SetEnableNotifications: " + enable);
        Prefs.SetInt(PrefsKind.EnableNotifications, enable);
        Prefs.Save();
        // Nor may one come that was announced before.
        if (enable != 1) Notifications.RemoveAllLocalNotifications();
        if (UpdateDataRequest.GetUpdateDataRequest("") is not { } request) return;
        request.blockNotifications = enable != 1;
        Server.SendPostRequest(request, null);
    }

    public static bool NotificationsEnabled() => Prefs.GetInt(PrefsKind.EnableNotifications, 1) == 1;
}
