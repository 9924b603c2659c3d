namespace Mirelglow;

/// <summary>For players who run out of lives: how long the next one takes, and the ways to more. A gained life closes it.</summary>
public class LifePopup : IngamePopup, IAsksForMoney
{
    public BuyUnlimitedLivesButton? buyUnlimitedLivesButton;
    public AskLivesButton? askLivesButton;
    public required BuyLivesButton buyMultipleLivesButton;
    public required ResourcesListenerSmall LivesListener;

    public static bool PopupExists() => PopupManager.PopupExists<LifePopup>();
    public static void ShowPopup(Action? onClose = null) => PrefabLibrary.Show<LifePopup>(onClose);

    public void SyncComponents() => LivesListener.onTimerEnd = SyncComponents;

    protected override void ManualStart()
    {
        SyncComponents();
        IntegrationCallbacks.OnLiveGained += OnLiveGained;
        buyUnlimitedLivesButton?.SetPopup(this);
        buyMultipleLivesButton.SetPopup(this);
    }

    protected override void BeforeClose() => IntegrationCallbacks.OnLiveGained -= OnLiveGained;

    // The scene may end while it is open.
    protected override void ManualOnDestroy() => BeforeClose();

    public void OnLiveGained()
    {
        Log.Info("OnLiveGained after timer");
        GuiBase.UpdateResourceListeners(ResourceType.Life, nameof(OnLiveGained));
        SyncComponents();
        CloseOnceOnTop();
    }
}
