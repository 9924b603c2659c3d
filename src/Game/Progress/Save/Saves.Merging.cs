namespace Mirelglow;

public static partial class Saves
{
    /// <summary>The account under which the oldest versions saved for everybody.</summary>
    internal const string LegacyPrefix = "6d6972656c676c6f772d6c6567616379";

    /// <summary>For games of the family whose old versions kept a slot for each account: the best of all becomes the player's.</summary>
    public static void MergeSaveFormats()
    {
        if (The.setup.mergeSaveFormats) KeepBestSave(GetAuthPrefix(), Auth.GetClientUid(), LegacyPrefix);
    }

    /// <summary>Of equal ones the first counts.</summary>
    internal static void KeepBestSave(params string[] accounts)
    {
        (ProgressAbstract Progress, string Account)? best = null;
        for (int i = 0; i < accounts.Length; i++)
        {
            if (LoadProgressRaw("", accounts[i], allowFallbackToDev: false) is not { } found) continue;
            Log.Info($"SAVE: p{i} is {found.GetDescription()}");
            if (best == null || found.IsBetterThan(best.Value.Progress)) best = (found, accounts[i]);
        }
        if (best is not var (progress, account)) return;
        Log.Info("SAVE: best is " + progress.GetDescription());
        if (account != GetAuthPrefix()) MoveSaveToDefault(account);
    }

    public static void MoveSaveToDefault(string authPrefix)
    {
        string key = SaveFileData("", authPrefix), name = Store.Get(SaveFileName("", authPrefix), "");
        Log.Warning($"SAVE: Copy {key} ({name}) to default ({LoadDescription("")})");
        SaveToPrefs(name, Store.Get(key, ""), Store.Get(SaveFileHash("", authPrefix), ""));
        if (HasSave()) DeleteSave(authPrefix);
    }

    /// <summary>Of an old account.</summary>
    public static void DeleteSave(string authPrefix)
    {
        Log.Warning($"SAVE: Deleting old format save {SaveFileData("", authPrefix)} ({Store.Get(SaveFileName("", authPrefix), "")})");
        Store.Delete(SaveFileName("", authPrefix));
        Store.Delete(SaveFileData("", authPrefix));
        Store.Delete(SaveFileHash("", authPrefix));
        FrameSave.Ask();
    }
}
