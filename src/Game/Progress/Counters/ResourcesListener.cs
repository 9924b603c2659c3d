namespace Mirelglow;

/// <summary>
/// What all counters share. They refresh when their scene starts, when they show again, and when somebody says that their
/// kind has changed. A tap leads to where there is more.
/// </summary>
public abstract class ResourcesListener : Component, IResourcesListener
{
    public LabelWidget? labelSmall;
    public Button? Button, errorButton;
    /// <summary>Deaf while popups are open.</summary>
    public bool offOnPopup;

    /// <summary>After a new life has come and the next countdown runs.</summary>
    [NotStored] public Action? onTimerEnd;

    bool hasStarted;

    public abstract ResourceType GetResourceType();
    public SceneObject GetResourceObject() => Owner;
    public void AddResourceListener() => GuiBase.AddResourceListener(this);
    public void RemoveResourceListener() => GuiBase.RemoveResourceListener(this);
    public virtual void AnimateListener() { }

    public void UpdateResources() => UpdateResources(instant: false);
    public abstract void UpdateResources(bool instant);

    protected override void OnCreated()
    {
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

    /// <summary>Languages write large numbers differently.</summary>
    public void OnLocalize() => OnEnabled();

    protected override void OnAppPaused(bool paused) => UpdateResources(instant: true);
    protected override void OnAppFocus(bool focused) => UpdateResources(instant: true);
    protected override void OnDestroyed() => RemoveResourceListener();

    void OnClickAction()
    {
        UpdateResources();
        if (offOnPopup && IngamePopupGeneral.PopupsShown()) return;
        if (GuiBase.IsUIInputAllowedForElement(GetType().Name)) OpenSource();
    }

    protected abstract void OpenSource();

    /// <summary>Seconds of 0 or less mean that nobody knows: the counter shows its error button and looks again.</summary>
    protected void Start(CountDown? countdown, float seconds, Action atEnd)
    {
        if (countdown == null) return;
        countdown.SetTimer(seconds, The.rubySetup.WealthUpdateTimeout, hideSeconds: false, errorButton);
        countdown.syncAction = UpdateResources;
        countdown.onTimerFinished = atEnd;
    }

    /// <summary>To the next life. The refresh at its end starts the next countdown, if there is another life to wait for.</summary>
    protected void StartToNextLife(CountDown? countdown) => Start(countdown, Wealth.GetSecondsTillNextWealthUpdate(WealthType.LIVES), () =>
    {
        UpdateResources();
        onTimerEnd?.Invoke();
    });

    /// <summary>To the end of unlimited lives.</summary>
    protected void StartToEnd(CountDown? countdown, Timestamp end) =>
        Start(countdown, (float)Math.Ceiling(end.Until.TotalSeconds), UpdateResources);

    public void ErrorPopup() => ConfirmPopup.ShowPopup(Localization.Get("UnstableConnection"), null);
}
