namespace Mirelglow;

/// <summary>Keeps the player's progress on the device, and hands it to the cloud save.</summary>
public static partial class Saves
{
    sealed class Shared
    {
        public bool IsReady, EnqueOnlineSave, IsForServer;
        /// <summary>It has changed in this frame.</summary>
        public ProgressAbstract? Changed;
    }

    static Shared State => Host.Current.State<Shared>();

    public static int CurrentSaveFormatVersion => 1;

    /// <summary>Set by the cloud save once the progress is settled.</summary>
    public static bool isReady { get => State.IsReady; set => State.IsReady = value; }
    /// <summary>A cloud save was asked for in this run.</summary>
    public static bool enqueOnlineSave { get => State.EnqueOnlineSave; set => State.EnqueOnlineSave = value; }

    /// <summary>After most changes: on this device only, at the end of the frame.</summary>
    public static void SaveProgress()
    {
        if (The.progress == null) Log.Warning("SAVE: There is no progress to save");
        else FrameSave.Ask();
    }

    /// <summary>After results of levels and what was paid for: also to the cloud.</summary>
    public static void SaveProgressToServer()
    {
        SaveProgress();
        State.IsForServer = State.Changed != null;
    }

    public static void SaveProgressToServerIfNeeded()
    {
        if (enqueOnlineSave) SaveProgressToServer();
    }

    public static void SoftSave()
    {
        SaveProgress();
        enqueOnlineSave = true;
    }

    /// <summary>Only the player's own is ever saved, also when an editor's takes its place in the same frame.</summary>
    internal static void NoteChange()
    {
        if (The.gameKind == GameKind.Campaign && The.progress is { } progress) State.Changed = progress;
    }

    /// <summary>Before everything that has changed is written.</summary>
    internal static void BringProgress()
    {
        if (State.Changed is not { } progress) return;
        bool isForServer = State.IsForServer;
        (State.Changed, State.IsForServer) = (null, false);
        try
        {
            Write(progress, isForServer);
        }
        catch (Exception error)
        {
            // The player goes on, with the save before this one on the disk.
            Log.Exception(error);
        }
        State.Changed = null;                                          // writing it has asked for a save as well
    }

    static void Write(ProgressAbstract progress, bool isForServer)
    {
        string text = GetSaveTextAndHash(progress, out string hash);
        string description = progress.GetPackedNiceDescription();
        SaveToPrefsRaw(description, text, hash);
        OnlineSaves.SaveCurrentState(hash);
        if (!isForServer) return;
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
