namespace Mirelglow;

/// <summary>Sells one life at a time for rubies, and tells the popup's title how many are left.</summary>
public sealed class BuyLivesButton : PopupBuyButton
{
    public required LabelWidget PopupName;
    public LabelWidget? PopupDescr, livePanelLabel;
    /// <summary>Stands before the keys of the title and the description.</summary>
    public string overrideTrlKeyPrefix = "";
    public SceneObject? FullLivesSceneObject;
    /// <summary>One for each life.</summary>
    public List<SpriteWidget> heartIcons = [];
    public required PriceButton lifePriceButton;
    [NotStored] public int missingLives, neededRuby;

    protected override void OnCreated()
    {
        IntegrationCallbacks.OnLiveGained += OnLiveGained;
        base.OnCreated();
    }

    protected override void OnDestroyed() => IntegrationCallbacks.OnLiveGained -= OnLiveGained;

    void OnLiveGained()
    {
        Log.Info("OnLiveGained for Buy Lives Button");
        SyncLabels();
    }

    public override void Init() => SyncLabels();

    public void SyncLabels()
    {
        int lives = Wealth.GetLives(addFakeLive: true);
        missingLives = Math.Min(Wealth.GetMaxLives() - lives, 1);
        neededRuby = The.rubySetup.LifeToRubyRatio * missingLives;
        LivesListener.ShowHearts(heartIcons, lives);
        bool isFull = missingLives < 1;
        FullLivesSceneObject?.Active = isFull;
        var (title, words) =
            isFull ? ("LivesAlreadyFull", "LivesFull") : lives < 1 ? ("NoLives", "NoLivesAddMore") : ("LivesLeft", "LivesLeftAddMore");
        PopupName.Text = Localization.Format(overrideTrlKeyPrefix + title, lives);
        PopupDescr?.Text = Localization.Get(overrideTrlKeyPrefix + words);
        lifePriceButton.SetAction(Buy);
        lifePriceButton.SetPrice(neededRuby, RewardType.RUBIES);
        lifePriceButton.SetText(Localization.Format("BuyLifeForRubySimple", missingLives));
        livePanelLabel?.Text = "+" + missingLives;
        Owner.Active = !isFull;
    }

    public void Buy()
    {
        // The button stays under the finger while the popup leaves: it must not sell twice.
        if (popup.Alive()?.IsPopupNotShownOrInHidingProcess() == true) return;
        int lives = missingLives;
        if (!Wealth.ConvertRubiesToLives(neededRuby))
        {
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
            return;
        }
        GuiBase.UpdateAllResourceListeners();
        RewardFlight.Start(new Reward(RewardType.LIFE, lives));
        Close();
    }
}
