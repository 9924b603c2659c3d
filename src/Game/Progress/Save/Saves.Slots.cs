namespace Mirelglow;

public static partial class Saves
{
    /// <summary>The slot of developers; the player's has no name.</summary>
    const string DevPrefix = "dev";

    /// <summary>A slot keeps four values; the format's key is the same for all accounts.</summary>
    public static string SaveKey(string prefix, string type, string? forcePrefix) => $"Save{forcePrefix}_{prefix}{type}";
    public static string SaveFileHash(string prefix, string? forceAuthPrefix) => SaveKey(prefix, "Hash", forceAuthPrefix);
    public static string SaveFileData(string prefix, string? forceAuthPrefix) => SaveKey(prefix, "Data", forceAuthPrefix);
    public static string SaveFileName(string prefix, string? forceAuthPrefix) => SaveKey(prefix, "Name", forceAuthPrefix);
    public static string SaveFileFormat(string prefix) => SaveKey(prefix, "Format", null);

    /// <summary>The player's slot has no account in its keys.</summary>
    public static string GetAuthPrefix() => "";

    public static void SaveToPrefs(string profileName, string saveText, string hash) =>
        SaveToPrefsRaw(profileName, saveText, hash, suffix: "");

    public static void SaveToPrefsRaw(string profileDescription, string saveText, string hash, string suffix = "")
    {
        Store.Set(SaveFileHash(suffix, null), hash);
        Store.Set(SaveFileData(suffix, null), saveText);
        Store.Set(SaveFileFormat(suffix), CurrentSaveFormatVersion);
        Store.Set(SaveFileName(suffix, null), profileDescription);
        FrameSave.Ask();
        Log.Info($"SAVE: Save {profileDescription} is stored");
    }

    public static bool HasSave() => HasSaveRaw("", null);
    public static bool HasSaveRaw(string prefix, string? forceAuthPrefix) => Store.Get(SaveFileData(prefix, forceAuthPrefix), "") != "";
    public static string LoadDescription(string prefix) => Store.Get(SaveFileName(prefix, null), "");

    /// <summary>For developers.</summary>
    public static void DeleteLocalProgress()
    {
        State.Changed = null;
        Store.Delete(SaveFileData("", null));
        Store.Delete(SaveFileName("", null));
        Store.Delete(SaveFileFormat(""));
        Store.Delete(SaveFileHash("", null));
        Store.Save();
    }
}
