namespace Mirelglow;

/// <summary>
/// Keeps the device's progress and the server's in step. Of two saves the one with more progress wins, without a question to
/// the player, and the other is kept as a copy.
/// </summary>
public sealed partial class OnlineSaves : Component
{
    /// <summary>The slot of the save that lost the last comparison.</summary>
    public const string ReplacedSlot = "Replaced";
    const string StateKey = "saveInfo";
    /// <summary>Saves before this version are of another game's making.</summary>
    const int OldestVersion = 4;

    sealed class Shared
    {
        public SaveProgressState? SaveState;
        public SaveTransactions? Transactions;
        public bool IsInitialized;
    }

    static Shared State => Host.Current.State<Shared>();

    /// <summary>None before the game has gone online.</summary>
    public static OnlineSaves? instance => Current<OnlineSaves>.Value;
    public static SaveProgressState saveState => State.SaveState ??= IntegrationUtils.ReadPrefs<SaveProgressState>(StateKey)!;
    public static SaveTransactions saveTransactions => State.Transactions ??= SaveTransactions.Create();

    public static void SetInstance(OnlineSaves saves) => Current<OnlineSaves>.Value = saves;

    /// <summary>Loads the device's progress, announces it, and then asks for the server's.</summary>
    public static void Init()
    {
        State.IsInitialized = true;
        State.SaveState = null;
        State.Transactions = null;
        Saves.MergeSaveFormats();
        if (Auth.currentAuth is { } login)
            GameInit.PlayerAuthorized(login, saveState.localSaveHash, saveState.remoteSaveHash, Wealth.Get(WealthType.RUBIES),
                The.paymentService?.GetPartnerName() ?? "");
        InitSystemCoroutine();
    }

    /// <summary>After a late login, and on the way back from the editor.</summary>
    public static void Reinit()
    {
        Saves.isReady = false;
        Init();
    }

    public static void InitSystemCoroutine()
    {
        // In any other kind of play the progress at hand is not the player's.
        if (The.gameKind != GameKind.Campaign) return;
        if (!Saves.HasSave()) The.paymentService?.OnFirstRun();
        The.progress ??= LoadLocalProgress();
        BoughtElsewhere.BringHome(The.progress);
        The.progress.UnlockNewLevels();
        if (!Auth.IsAuthEnabled()) Auth.loginData ??= new LoginData(new LoginToken());
        OnProgressReady();
        instance?.BeginComparing();
    }

    static ProgressAbstract LoadLocalProgress()
    {
        try
        {
            var stored = Saves.LoadSave(exceptions: true);
            if (stored is { SaveVersion: >= OldestVersion })
            {
                Log.Info("SAVE: Session save already found");
                return stored;
            }
            Log.Info("SAVE: Clearing local save");
            if (stored != null) KeepCopy(stored);
        }
        catch (InvalidSaveException error)
        {
            Log.Info("SAVE: Save is broken");
            Log.Error(error.ToString());
        }
        saveState.localSaveHash = null;
        return The.setup.CreateDefaultSave();
    }

    /// <summary>Comes several times in a start, and <see cref="The.progress"/> may be another object each time.</summary>
    public static void OnProgressReady()
    {
        Saves.isReady = true;
        IntegrationCallbacks.OnProgressReady?.Invoke();
    }

    /// <param name="hash">Of the save that was just written; empty leaves the known one.</param>
    public static void SaveCurrentState(string hash)
    {
        if (hash != "") saveState.localSaveHash = hash;
        IntegrationUtils.SaveToPrefs(StateKey, saveState);
    }

    /// <summary>The server answers again: does what was left undone while it didn't.</summary>
    public static void CatchUp()
    {
        if (instance is not { IsBusy: false } saves || !State.IsInitialized || The.gameKind != GameKind.Campaign) return;
        if (!saves.hasCompared) saves.BeginComparing();
        else if (saves.isServerBehind) Saves.SaveProgressToServer();
    }

    /// <summary>The account is deleted: nothing of it may stay here or still go out.</summary>
    public static void ForgetAccount()
    {
        saveState.remoteSaveHash = null;
        SaveCurrentState("");
        (State.Transactions = new SaveTransactions()).Save();
        Saves.SaveToPrefsRaw("", "", "", ReplacedSlot);
        instance?.DropUploads();
    }
}
