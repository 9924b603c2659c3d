namespace Mirelglow;

/// <summary>A button for each class of popups. Each press opens its next sample.</summary>
public sealed class PopupsTest : Component
{
    const int Margin = 48, NarrowButton = 164, CustomMilliseconds = 10_000;

    /// <summary>Takes a button for each of the <see cref="popupManagers"/>.</summary>
    public required SceneObject right;
    /// <summary>All buttons are copies of it. Its children are "Text", "Version" and "NoAutoFocus".</summary>
    public required Button button;
    /// <summary>For the popups that show a level.</summary>
    [NotStored] public LevelConfigAbstract? devLevel;
    /// <summary>Takes the popups' buttons. It stands in a view that scrolls.</summary>
    public required Grid table;
    /// <summary>Popups that the chosen manager lacks are greyed out, and those with a faulty template marked.</summary>
    public bool loadPopups = true;
    /// <summary>The game's levels are read, and one of them is the <see cref="devLevel"/>.</summary>
    public bool loadLevels;
    /// <summary>To choose from; the first is chosen at the start.</summary>
    public List<PopupManager> popupManagers = [];

    [NotStored] public OrderedDictionary<Type, Action> actions = [];
    [NotStored] public Dictionary<Type, Button> buttonList = [];

    public string? GetIntegrityCheckError() => popupManagers.Count == 0 ? "needs a popup manager" : null;

    protected override void OnCreated() => Ui.ScreenResized += FitWindow;
    protected override void OnDestroyed() => Ui.ScreenResized -= FitWindow;

    protected override void OnSceneStart()
    {
        GuiBase.ResizeScreen();
        PretendToPlay();
        button.Owner.Active = false;
        foreach (var manager in popupManagers.Where(manager => manager != null))
            AddButton(right, manager.Name, () => SetPopupManager(manager)).Get<Widget>()!.Width = NarrowButton;
        foreach (var samples in PopupSamples.All.GroupBy(sample => sample.Popup)
            .OrderBy(samples => samples.Key.Name, StringComparer.Ordinal))
            actions[samples.Key] = InTurn([.. samples]);
        foreach (var (popup, show) in actions) buttonList[popup] = AddButton(table.Owner, popup.Name, show);
        buttonList[typeof(PopupsTest)] =
            AddButton(table.Owner, "buttonCustom", static () => UIUtils.SetTimeout(static () => { }, CustomMilliseconds));
        SetPopupManager(popupManagers[0]);
        FitWindow();
    }

    protected override void OnFrame()
    {
        if (!IngamePopupGeneral.PopupsShown() && (Pointer.WentDown(PointerButton.Right) || Pointer.WentDown(PointerButton.Middle)))
            ScrollToTop();
    }

    // All of this stays for the rest of the run.
    void PretendToPlay()
    {
        GlobalSetup.cheats = The.setup.fakeFriendsForced = true;
        Auth.loginData = new LoginData(new LoginToken());
        if (loadLevels)
        {
            AllLevels.InitializeLevels();
            devLevel ??= AllLevels.FindLevel(PopupSamples.SampleLevel);
        }
        IntegrationCallbacks.OnProgressReady = GuiTestUtils.OnProgressReady;
        IntegrationCallbacks.OnLoginFailed = GuiTestUtils.OnLoginFailed;
        IntegrationCallbacks.OnConnectionFailed = GuiTestUtils.OnConnectionFailed;
        IntegrationCallbacks.OnLoadFromBackup = GuiTestUtils.OnLoadFromBackup;
        IntegrationCallbacks.OnFriendsReceived = GuiTestUtils.OnFriendsReceived;
        IntegrationCallbacks.OnPaymentSystemInit = GuiTestUtils.OnPaymentSystemInit;
        IntegrationCallbacks.SyncAllLoginButtons = GuiTestUtils.SyncAllLoginButtons;
        IntegrationCallbacks.ShowGiftsAndBonusesPopup = GuiTestUtils.ShowGiftsAndBonusesPopup;
        Integration.Init();
        The.gameLogicAbstract = GuiTestUtils.GenerateRandomGameLogic();
        The.levelAbstract = devLevel ?? GuiTestUtils.GetDevLevel();
        The.partnerSetup.currentPartnerConfig.realMoneyPurchaseDisabled = false;
        The.progress ??= Saves.LoadSaveOrCreateNew();
        Friends.currentGifts.AddRange(GuiTestUtils.GetRandomGifts());
    }

    static Action InTurn(List<PopupSample> samples)
    {
        int presses = 0;
        return () => samples[presses++ % samples.Count].Show();
    }

    Button AddButton(SceneObject parent, string text, Action press)
    {
        var copy = AddChild(parent, button);
        (copy.Owner.Name, copy.Owner.Active) = (text, true);
        LabelOf(copy, "Text").Text = text;
        copy.OnClick.Set(press);
        return copy;
    }

    static LabelWidget LabelOf(Button button, string child) => button.Owner.Child(child)!.Get<LabelWidget>()!;

    public void SetPopupManager(PopupManager manager)
    {
        Log.Info("Adding popup manager: " + manager.Name);
        manager.ManualAwake();
        if (!loadPopups) return;
        foreach (var type in actions.Keys)
        {
            var (own, popup) = (buttonList[type], TemplateOf(type));
            own.IsEnabled = popup != null;
            own.Owner.Child("NoAutoFocus")!.Active = popup != null && popup.HasPopupAutoFocusOtherButtons()
                && !popup.AutofocusSetFromCode();
            if (popup != null)
                LabelOf(own, "Version").Text = popup.GetVersion() < popup.GetMinVersion()
                    ? $"{popup.GetMinVersion()}>{popup.GetVersion()}"
                    : "";
        }
    }

    // Of whatever subtype, where it has no plain one.
    static IngamePopupGeneral? TemplateOf(Type popup) =>
        PopupManager.GetPopup(popup, 0, warnings: false, subType: "") ?? PopupManager.popups.GetValueOrDefault(popup)?.FirstOrDefault();

    void FitWindow()
    {
        table.PerLine = Math.Max(1, (int)((GuiBase.GetUIRootWidth() - Margin) / table.CellWidth));
        table.Reposition();
        ScrollToTop();
    }

    void ScrollToTop() => table.InParents<ScrollView>()?.ResetPosition();

    /// <summary>Seven questions on top of each other, some of which lead to a further one.</summary>
    public void SpawnButtons()
    {
        ConfirmPopup.ShowPopup("1111", null);
        ConfirmPopup.ShowPopup("2222", "button2", Then("2222-1111"), null);
        ConfirmPopup.ShowPopup("22aa", "", Then("222aa-1111"), null);
        ConfirmPopup.ShowPopup("3333", null);
        ConfirmPopup.ShowPopup("4444", "button4", Then("4444-1111"), null);
        ConfirmPopup.ShowPopup("5555", "", Then("5555-1111"), null);
        ConfirmPopup.ShowPopup("6666", "button6", Then("6666-1111"), Then("66666-2222"));

        static Action Then(string header) => () => ConfirmPopup.ShowPopup(header, null);
    }

    /// <summary>Shows the gifts that wait, one after the other.</summary>
    public void recheckGiftsAndBonuses()
    {
        if (Friends.GiftCount == 0) return;
        GuiBase.GiftResponsePopups(Friends.GetFirstGift(), Friends.currentGifts, recheckGiftsAndBonuses);
        Friends.RemoveFirstGift();
        GuiBase.UpdateResourceListeners(ResourceType.Mail, "RemoveAt0InTestRecheck");
    }
}
