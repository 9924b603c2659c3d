namespace Mirelglow;

/// <summary>
/// Brings the game online and keeps it there. Its object outlives every scene, and carries the cloud save and the partner service too.
/// </summary>
public sealed partial class Integration : Component
{
    sealed class Shared
    {
        public SpecialEvent? FastRefill;
        public readonly List<CustomPrice> CustomPrices = [];
    }

    bool automaticLoseFocus;
    Hold pause;

    static Shared State => Host.Current.State<Shared>();

    /// <summary>None before the first <see cref="Init"/>.</summary>
    public static Integration? instance => Current<Integration>.Value;

    /// <summary>
    /// Every main scene calls this when it has filled the <see cref="IntegrationCallbacks"/>. The first call starts
    /// what the whole run needs.
    /// </summary>
    public static void Init()
    {
        if (instance != null)
        {
            GreetScene();
            return;
        }
        try
        {
            Begin();
        }
        catch (Exception error)
        {
            Log.Error("Failed to initialize Integration: " + error);
        }
    }

    static void Begin()
    {
        Log.Info("Integration.Init started");
        The.config.UpdateProjectSettings();
        SkipPriceSuggestions();
        if (GlobalSetup.developer) CheckCallbacks();
        CommonScript.SetDeviceID();
        CopiedFolder.Check();
        StatisticCollector.Init();
        Auth.ForgetCredentials();
        var holder = new SceneObject("IntegrationService");
        KeepAcrossScenes(holder);
        var integration = Current<Integration>.Value = holder.Add<Integration>();
        OnlineSaves.SetInstance(holder.Add<OnlineSaves>());
        integration.StartRoutine(integration.StartUpRoutine());
    }

    static void SkipPriceSuggestions()
    {
        if (string.IsNullOrEmpty(The.config.ixtyKey)) return;
        Log.Warning("The settings hold a key for price suggestions, but there is no such service for a desktop.");
        The.config.ixtyKey = "";
    }

    static void CheckCallbacks()
    {
        if (IntegrationCallbacks.ShowGiftsAndBonusesPopup == null)
            throw new InvalidOperationException("IntegrationCallbacks.ShowGiftsAndBonusesPopup is not set");
        if (IntegrationCallbacks.OnRubiesChanged == null)
            throw new InvalidOperationException("IntegrationCallbacks.OnRubiesChanged is not set");
    }

    static void GreetScene()
    {
        if (The.gameKind == GameKind.Campaign && Saves.isReady) IntegrationCallbacks.OnProgressReady?.Invoke();
        OnAuthorizationSuccessSaveReady();
        IntegrationCallbacks.SyncAllLoginButtons?.Invoke();
        if (!StoryManagerAbstract.IsStoryEventPresent(StoryZone.Worldmap)) ShowGiftsAndBonusesPopup();
    }

    /// <summary>Back to before the first <see cref="Init"/>.</summary>
    public static void Deactivate()
    {
        Auth.currentAuth = null;
        if (instance is { } running) DestroyNow(running.Owner);
    }

    public static void ShowGiftsAndBonusesPopup()
    {
        if (IntegrationCallbacks.ShowGiftsAndBonusesPopup is { } show) show();
        else Log.Error("GuiCallbacks.ShowGiftsAndBonusesPopup not set");
    }

    /// <summary>No partner of this build can be switched to while it runs: the present service stays.</summary>
    public static void SwitchPaymentSystem(PartnerKind kind)
    {
        Log.Info("Switching payment system to: " + kind);
        Auth.BeforePartnerSwitch();
        Log.Error($"!!!!!!!!!!PartnerKind: {kind} does not exists!");
    }

    protected override void OnFrame()
    {
        Wealth.CheckCurrentIncome();
        if (The.progress is not { mailbox.items.Count: > 0 }) return;
        // An open mailbox lists the new letter by itself.
        bool isMailboxOpen = IngamePopupGeneral.GetCurrentPopupByType(nameof(MailBoxPopup)) != null;
        // The flag last: asking clears it.
        if ((isMailboxOpen || QuietMoment.AllowsVisit) && FCMBridge.CheckNotificationReceivedFlag() && !isMailboxOpen
            && The.progress.mailbox.Count() > 0)
            MailBoxPopup.ShowPopup();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (!The.setup.pauseOnLostFocus || ConfigPanel.instance is not { } options) return;
        bool isDue = focused ? automaticLoseFocus && options.optionPanelShown : !options.optionPanelShown && !GlobalSetup.bot;
        if (!isDue) return;
        automaticLoseFocus = !focused;
        if (focused) pause.Dispose();
        else pause = GlobalLogic.Pause(this);
        options.ToggleSecondLevel();
    }

    // What screens ask of the partner.

    /// <summary>The player leaves: the desktop will tell when all lives are back.</summary>
    public static void NotifyWhenLivesFull(bool onlyWhenEmpty) => The.paymentService?.NotifyWhenLivesFull(onlyWhenEmpty);

    public static bool EnabledLeaderboards => The.paymentService?.EnabledLeaderboards() ?? false;

    public static void ShowLeaderboard(Campaign campaign, int levelIndex)
    {
        Log.Info($"showing eleaderboard for:{campaign} {levelIndex}");
        The.paymentService?.ShowLeaderboard(campaign, levelIndex);
    }

    /// <summary>Levels outside the campaigns have none.</summary>
    public static void ShowLeaderboard(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is { } place) ShowLeaderboard(place.campaign, place.index);
    }

    public static void ReportCampaignCompleted(Campaign campaign) => The.paymentService?.ReportCampaignCompleted(campaign);

    /// <summary>What it is worth comes with a later ping.</summary>
    public static void SendPromoCode(string promoCode, Action<PromoAnswer> answered) =>
        PromoCodeRequest.ReportPromoCodeRequest(promoCode, answered);

    public static void ActivateGiftCard(string value) => Log.Warning("Activating giftcard:***");
}
