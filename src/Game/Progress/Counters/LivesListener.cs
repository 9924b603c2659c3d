namespace Mirelglow;

/// <summary>The lives as hearts, with a panel of its own for full, unlimited and premium lives.</summary>
public sealed class LivesListener : Component, IResourcesListener
{
    public LabelWidget? labelSmall;
    public CountDown? labelCountdown, labelCountdownUnlimited;
    public Button? Button, errorButton;
    /// <summary>Deaf while popups are open.</summary>
    public bool offOnPopup;
    /// <summary>One for each life.</summary>
    public List<SpriteWidget> heartIcons = [];
    /// <summary>One of them is shown at a time.</summary>
    public SceneObject? livesPanel, livesFullPanel, unlimitedLivesPanel, unlimitedLivesForeverPanel, vipPanel;

    /// <summary>After a new life has come and the next countdown runs.</summary>
    [NotStored] public Action? onTimerEnd;

    NumberLabel? number;
    bool hasStarted;

    public ResourceType GetResourceType() => ResourceType.Life;
    public SceneObject GetResourceObject() => Owner;
    public void AddResourceListener() => GuiBase.AddResourceListener(this);
    public void RemoveResourceListener() => GuiBase.RemoveResourceListener(this);
    public void AnimateListener() { }

    protected override void OnCreated()
    {
        if (labelSmall != null) number = new NumberLabel(labelSmall);
        Button?.OnClick.Set(OnClickAction);
        errorButton?.OnClick.Set(ErrorPopup);
        AddResourceListener();
    }

    protected override void OnSceneStart()
    {
        hasStarted = true;
        UpdateResources(instant: true);
    }

    protected override void OnEnabled()
    {
        if (hasStarted) UpdateResources(instant: true);
    }

    protected override void OnAppPaused(bool paused) => UpdateResources(instant: true);
    protected override void OnAppFocus(bool focused) => UpdateResources(instant: true);
    protected override void OnDestroyed() => RemoveResourceListener();

    public void UpdateResources() => UpdateResources(instant: false);

    public void UpdateResources(bool instant)
    {
        if (Wealth.IsPremiumAccount()) Show(vipPanel);
        else if (Wealth.HasUnlimitedLivesForever()) Show(unlimitedLivesForeverPanel);
        else if (Wealth.HasUnlimitedLives()) ShowUnlimitedLivesPanel();
        else if (Wealth.GetLives(addFakeLive: true) < Wealth.GetMaxLives()) SetLivesPanel(instant);
        else
        {
            Show(livesFullPanel);
            SetText(Wealth.GetMaxLives(), instant: true);
        }
    }

    void Show(SceneObject? panel)
    {
        foreach (var each in (ReadOnlySpan<SceneObject?>)[livesPanel, livesFullPanel, unlimitedLivesPanel, unlimitedLivesForeverPanel, vipPanel])
            if (each != null) each.Active = each == panel;
    }

    void ShowUnlimitedLivesPanel()
    {
        Show(unlimitedLivesPanel);
        if (Wealth.GetEnchantExpiration(WealthType.UNLIMITED_LIVES) is { } end)
            Start(labelCountdownUnlimited, (float)Math.Floor((end - Clock.LocalNow).TotalSeconds), UpdateResources);
    }

    void SetLivesPanel(bool instant)
    {
        Show(livesPanel);
        int lives = Wealth.GetLives(addFakeLive: true);
        for (int i = 0; i < heartIcons.Count; i++) heartIcons[i].SpriteName = i < lives ? "icon-life" : "icon-life-empty";
        SetText(lives, instant);
        Start(labelCountdown, Wealth.GetSecondsTillNextWealthUpdate(WealthType.LIVES), () =>
        {
            UpdateResources();
            onTimerEnd?.Invoke();
        });
    }

    void Start(CountDown? countdown, float seconds, Action atEnd)
    {
        if (countdown == null) return;
        countdown.SetTimer(seconds, The.rubySetup.WealthUpdateTimeout, hideSeconds: false, errorButton);
        countdown.syncAction = UpdateResources;
        countdown.onTimerFinished = atEnd;
    }

    public void SetText(int value, bool instant)
    {
        if (instant) number?.Set(number.TextOf(value));
        else number?.RunTo(value);
    }

    void OnClickAction()
    {
        UpdateResources();
        if (offOnPopup && IngamePopupGeneral.PopupsShown() || !GuiBase.IsUIInputAllowedForElement(nameof(LivesListener))) return;
        PopupManager.OpenShop(Wealth.IsPremiumAccount() ? ShopFocusType.Life : ShopFocusType.PremiumAccount, null);
    }

    public void ErrorPopup() => ConfirmPopup.ShowPopup("Unstable internet connection", null);
}
