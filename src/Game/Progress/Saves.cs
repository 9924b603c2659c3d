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

    public static void SaveProgress() => throw new NotImplementedException();
    public static void SaveProgress(ProgressAbstract progress, bool postOnServer, bool saveLocal) => throw new NotImplementedException();
    public static void SaveProgressToServer() => throw new NotImplementedException();
    public static void SaveProgressToServerIfNeeded() => throw new NotImplementedException();
    public static void SoftSave() => throw new NotImplementedException();
    public static string GetSaveTextAndHash(ProgressAbstract progress, out string localHash) => throw new NotImplementedException();

    public static ProgressAbstract? LoadProgressFromString(string progressString) => throw new NotImplementedException();
    public static ProgressAbstract? LoadProgressRaw(string prefix, string? authPrefix, bool allowFallbackToDev) => throw new NotImplementedException();
    public static bool HasSave() => throw new NotImplementedException();
    public static string LoadDescription(string prefix) => throw new NotImplementedException();
    public static ProgressAbstract? LoadSave(bool exceptions) => throw new NotImplementedException();
    public static ProgressAbstract LoadSaveOrCreateNew() => throw new NotImplementedException();
    public static void CheckProgress() => throw new NotImplementedException();

    public static void ResetAccount() => throw new NotImplementedException();
    public static void DeleteLocalProgress() => throw new NotImplementedException();
    public static void MergeSaveFormats() => throw new NotImplementedException();

    public static RewardsStatus GetRewardStatus(BonusKind eventType) => throw new NotImplementedException();
    public static void ReceiveReward(FriendEventConfig friendEventConfig, BonusKind eventType) => throw new NotImplementedException();
}
