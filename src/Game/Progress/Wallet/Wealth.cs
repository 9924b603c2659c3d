namespace Mirelglow;

/// <summary>
/// The player's wallet: rubies, lives, and enchants such as unlimited lives. The device's record is the truth; the game
/// server only hears of each change.
/// </summary>
public static partial class Wealth
{
    const string RecordKey = "wealth", QueueKey = "wealthTransactions";

    sealed class Purse
    {
        public ServerSynchronizedWealth? Record;
        public TransactionContainer Unreported = new();
        public readonly Dictionary<WealthType, DateTimeTimer> Income = [];
        public RoutineHandle Reporting;
    }

    static Purse State => Host.Current.State<Purse>();

    /// <summary>None before <see cref="Init"/>: everything then counts as empty.</summary>
    public static ServerSynchronizedWealth? playerWealth { get => State.Record; set => State.Record = value; }

    static ServerSynchronizedWealth Record => playerWealth ?? throw new InvalidOperationException("The wallet is not loaded yet.");

    public static void Init()
    {
        State.Record = IntegrationUtils.ReadPrefs<ServerSynchronizedWealth>(RecordKey);
        State.Unreported = IntegrationUtils.ReadPrefs<TransactionContainer>(QueueKey)!;
        // On a new device, and on one that has lost its values.
        if (!Store.Has(RecordKey)) State.Record!.joined = [];
        OnRubiesChanged();
    }

    public static void SaveCurrentState()
    {
        if (playerWealth != null) IntegrationUtils.SaveToPrefs(RecordKey, playerWealth);
        IntegrationUtils.SaveToPrefs(QueueKey, State.Unreported);
    }

    public static int Get(WealthType resourceType) => playerWealth?.Get(resourceType) ?? 0;
    public static bool Fits(WealthType resourceType, int value) => playerWealth?.Fits(resourceType, value) ?? false;

    /// <summary>Adds, and tells the server.</summary>
    public static void Add(WealthType resourceType, int amount, TransactionType txType)
    {
        if (playerWealth == null)
        {
            Log.Warning("Player walth is null!");
            return;
        }
        playerWealth.AddLocally(resourceType, amount);
        TransactionReportStat.CollectStat(resourceType, amount, Get(resourceType), txType);
        ReportConsume(resourceType, amount, Get(resourceType), txType);
        OnRubiesChanged();
    }

    /// <summary>Adds what the server need not hear of.</summary>
    /// <param name="updateTime">UTC of a <see cref="Timestamp"/>.</param>
    public static void AddLocally(WealthType resourceType, int amount, TransactionType txType, DateTime updateTime)
    {
        Record.AddLocally(resourceType, amount);
        The.paymentService?.OnWealthChanged(resourceType, Get(resourceType), amount, txType, updateTime);
        OnRubiesChanged();
        SaveCurrentState();
    }

    /// <summary>Spends, when there is enough.</summary>
    public static bool Consume(WealthType resourceType, int value, TransactionType txType)
    {
        if (value <= 0) return false;
        if (playerWealth == null)
        {
            Log.Warning($"Player walth is null, while consuming {resourceType}: {value}");
            return false;
        }
        if (The.paymentService is not { } partner)
        {
            Log.Warning("No payment service");
            return false;
        }
        if (!playerWealth.Consume(resourceType, value))
        {
            Log.Info($"Not Consumed:{resourceType} {value}");
            return false;
        }
        Ui.SettleClick();
        partner.OnWealthChanged(resourceType, Get(resourceType), -value, txType, Timestamp.Now.Utc);
        ReportConsume(resourceType, -value, Get(resourceType), txType);
        OnRubiesChanged();
        Log.Info($"Consumed:{resourceType} {value}");
        return true;
    }

    /// <summary>Takes over a balance of the server: nothing is reported or saved.</summary>
    public static void Set(WealthType resourceType, int amount)
    {
        if (resourceType is not (WealthType.PREMIUM_ACCOUNT or WealthType.NO_ADS)) Record.Set(resourceType, amount);
        else if (amount < 1) Record.RemoveEnchant(resourceType);
        // The server doesn't say for how long: what is still running keeps its end.
        else if (!Record.HasEnchant(resourceType)) Record.GiveEnchant(resourceType);
        OnRubiesChanged();
    }

    public static bool BuyArtifactForRubies(int rubyCount, ArtifactKind artifactKind)
    {
        if (!Consume(WealthType.RUBIES, rubyCount, TransactionType.ConvertRubies)) return false;
        ProgressLogic.AddArtifact(artifactKind);
        return true;
    }

    public static void OnRubiesChanged()
    {
        if (IntegrationCallbacks.OnRubiesChanged is { } changed) changed();
        else Log.Error("GuiBase.UpdateResourceListeners not set!");
    }
}
