namespace Mirelglow;

/// <summary>Keeps the player's progress on the device, and hands it to the cloud save.</summary>
public static partial class Saves
{
    sealed class Shared
    {
        public bool IsReady, EnqueOnlineSave;
    }

    static Shared State => Host.Current.State<Shared>();

    public static int CurrentSaveFormatVersion => 1;

    /// <summary>Set by the cloud save once the progress is settled.</summary>
    public static bool isReady { get => State.IsReady; set => State.IsReady = value; }
    /// <summary>A cloud save was asked for in this run.</summary>
    public static bool enqueOnlineSave { get => State.EnqueOnlineSave; set => State.EnqueOnlineSave = value; }

    /// <summary>After most changes: on this device only.</summary>
    public static void SaveProgress() => SaveCurrent(postOnServer: false, saveLocal: true);

    /// <summary>After results of levels and what was paid for: also to the cloud.</summary>
    public static void SaveProgressToServer() => SaveCurrent(postOnServer: true, saveLocal: true);

    public static void SaveProgressToServerIfNeeded()
    {
        if (enqueOnlineSave) SaveCurrent(postOnServer: true, saveLocal: false);
    }

    public static void SoftSave()
    {
        SaveProgress();
        enqueOnlineSave = true;
    }

    static void SaveCurrent(bool postOnServer, bool saveLocal)
    {
        if (The.progress is { } progress) SaveProgress(progress, postOnServer, saveLocal);
        else Log.Warning("SAVE: There is no progress to save");
    }

    public static void SaveProgress(ProgressAbstract progress, bool postOnServer, bool saveLocal)
    {
        if (The.gameKind != GameKind.Campaign)
        {
            Log.Info("SAVE: Ignoring save because not Campaign gameKind: " + The.gameKind);
            return;
        }
        try
        {
            Write(progress, postOnServer, saveLocal);
        }
        catch (Exception error)
        {
            // The player goes on, with the save before this one on the disk.
            Log.Exception(error);
        }
    }

    static void Write(ProgressAbstract progress, bool postOnServer, bool saveLocal)
    {
        string text = GetSaveTextAndHash(progress, out string hash);
        string description = progress.GetPackedNiceDescription();
        if (saveLocal) SaveToPrefsRaw(description, text, hash);
        OnlineSaves.SaveCurrentState(hash);
        if (!postOnServer) return;
        Log.Info($"SAVE: !!! SaveProgress postOnServer=True {progress.GetDescription()}");
        OnlineSaves.instance?.SaveProgress(text, description, hash, overwrite: true, CurrentSaveFormatVersion);
        enqueOnlineSave = true;
    }

    public static string GetSaveTextAndHash(ProgressAbstract progress, out string localHash)
    {
        string text = progress.Serialize();
        localHash = Encryption.Sha1ToBase64(text);
        return text;
    }

    /// <summary>The account is deleted: the player begins anew.</summary>
    public static void ResetAccount()
    {
        The.gameEventManager.Fire(new GameEventBeforeProgressLoad());
        The.progress = The.setup.CreateDefaultSave();
        SaveProgressToServer();
    }

    public static RewardsStatus GetRewardStatus(BonusKind eventType) =>
        The.progress?.GetRewardStatus(eventType) ?? RewardsStatus.GetEmpty();

    /// <summary>Gives the reward for invited friends, once.</summary>
    public static void ReceiveReward(FriendEventConfig friendEventConfig, BonusKind eventType)
    {
        if (The.progress is not { } progress)
        {
            Log.Warning("No save found!");
            return;
        }
        if (progress.GetRewardStatus(eventType).IsReceived) return;
        progress.RewardStatus[eventType] = new RewardsStatus { state = RewardsState.Received };
        SaveProgress();
        RewardHelper.Process(friendEventConfig);
    }
}
