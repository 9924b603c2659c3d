namespace Mirelglow;

/// <summary>
/// Where the screen in front hears of what happens online and to the wallet. Each main scene puts in its own handlers before it
/// calls <see cref="Integration.Init"/>; the others stay as the scene before left them.
/// </summary>
public static class IntegrationCallbacks
{
    sealed class Slots
    {
        public Action? OnRubiesChanged =
            () => GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Default IntegrationCallbacks.OnRubiesChanged");
        public Action? ShowGiftsAndBonusesPopup = GlobalLogic.ShowGiftsAndBonusesPopup;
        public Action<string, string, Action, Action>? ShowMergeDialog;
        public Action<string>? UpdateMergeDialog;
        public Action? SyncAllLoginButtons = () => Log.Info("SyncAllLoginButtons");
        public Action<string>? OnLoginFailed = error => Log.Warning("OnLoginFailed " + error);
        public Action<string>? OnConnectionFailed = error => Log.Warning("OnConnectionFailed " + error);
        public Action? OnLoadFromBackup = () => Log.Warning("OnLoadFromBackup");
        public Action? OnFriendsReceived =
            () => GuiBase.UpdateResourceListeners(ResourceType.Friends, "Default IntegrationCallbacks.OnFriendsReceived");
        public Action? OnPaymentSystemInit = () => Log.Info("OnPaymentSystemInit");
        public Action? OnProgressReady = () => Log.Info("OnProgressReady");
        public Action? OnLiveGained;
        public Action<PartnerKind>? OnLoggedInWithPartner = kind => Log.Info("OnLoggedInWithPartner " + kind);
        public Action<SpellKind> UpdateBoosterButton = _ => Log.Info("UpdateBoosterButton");
    }

    static Slots State => Host.Current.State<Slots>();

    public static Action? OnRubiesChanged { get => State.OnRubiesChanged; set => State.OnRubiesChanged = value; }
    /// <summary>Several may listen: add yours and take it away again.</summary>
    public static Action? OnLiveGained { get => State.OnLiveGained; set => State.OnLiveGained = value; }
    /// <summary>The count of a booster has changed.</summary>
    public static Action<SpellKind> UpdateBoosterButton { get => State.UpdateBoosterButton; set => State.UpdateBoosterButton = value; }
    /// <summary>Bonuses or gifts may be waiting.</summary>
    public static Action? ShowGiftsAndBonusesPopup { get => State.ShowGiftsAndBonusesPopup; set => State.ShowGiftsAndBonusesPopup = value; }

    /// <summary>The partner service exists, and the wallet is loaded.</summary>
    public static Action? OnPaymentSystemInit { get => Living(State.OnPaymentSystemInit); set => State.OnPaymentSystemInit = value; }
    /// <summary>Comes again when the server's save has been seen; <see cref="The.progress"/> may then be another object.</summary>
    public static Action? OnProgressReady { get => Living(State.OnProgressReady); set => State.OnProgressReady = value; }
    public static Action? SyncAllLoginButtons { get => Living(State.SyncAllLoginButtons); set => State.SyncAllLoginButtons = value; }
    /// <summary>With the server's word for the error; so for a failed connection.</summary>
    public static Action<string>? OnLoginFailed { get => Living(State.OnLoginFailed); set => State.OnLoginFailed = value; }
    public static Action<string>? OnConnectionFailed { get => Living(State.OnConnectionFailed); set => State.OnConnectionFailed = value; }
    public static Action? OnFriendsReceived { get => Living(State.OnFriendsReceived); set => State.OnFriendsReceived = value; }

    // For partners that ask the player which save to keep, or log in while the game runs. Ours do neither.
    public static Action<string, string, Action, Action>? ShowMergeDialog
    {
        get => State.ShowMergeDialog;
        set => State.ShowMergeDialog = value;
    }

    public static Action<string>? UpdateMergeDialog { get => State.UpdateMergeDialog; set => State.UpdateMergeDialog = value; }
    public static Action? OnLoadFromBackup { get => State.OnLoadFromBackup; set => State.OnLoadFromBackup = value; }

    public static Action<PartnerKind>? OnLoggedInWithPartner
    {
        get => State.OnLoggedInWithPartner;
        set => State.OnLoggedInWithPartner = value;
    }

    /// <summary>For a scene that nothing online concerns.</summary>
    public static void IgnoreAll()
    {
        OnProgressReady = OnLoadFromBackup = OnFriendsReceived = OnPaymentSystemInit = static () => { };
        OnLoginFailed = OnConnectionFailed = static _ => { };
    }

    // The server answers when it likes, also after the scene that waited for it has gone.
    static T? Living<T>(T? handler) where T : Delegate => handler?.Target is Entity { IsDestroyed: true } ? null : handler;
}
