namespace Mirelglow;

public static partial class Saves
{
    /// <summary>For games of the family whose old versions kept a slot for each account: the best of all becomes the player's.</summary>
    public static void MergeSaveFormats()
    {
        if (!The.setup.mergeSaveFormats) return;
        string account = Auth.GetClientUid();
        ProgressAbstract? own = LoadProgressRaw("", "", allowFallbackToDev: false), old = LoadProgressRaw("", account, allowFallbackToDev: false);
        if (old != null && (own == null || old.IsBetterThan(own))) MoveSaveToDefault(account);
    }

    static void MoveSaveToDefault(string authPrefix)
    {
        string data = Store.Get(SaveFileData("", authPrefix), "");
        Log.Info($"SAVE: Copy {SaveFileData("", authPrefix)} to default");
        SaveToPrefsRaw(Store.Get(SaveFileName("", authPrefix), ""), data, Store.Get(SaveFileHash("", authPrefix), ""));
        Store.Delete(SaveFileName("", authPrefix));
        Store.Delete(SaveFileData("", authPrefix));
        Store.Delete(SaveFileHash("", authPrefix));
    }
}
