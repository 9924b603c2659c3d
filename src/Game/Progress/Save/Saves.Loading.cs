namespace Mirelglow;

public static partial class Saves
{
    public static ProgressAbstract? LoadProgressFromString(string progressString) => The.setup.DeserializeProgress(progressString);
    public static ProgressAbstract? LoadProgressFromBytes(byte[] responseBytes) => LoadProgressFromString(Utils.GetString(responseBytes));

    /// <summary>Reads what stood in a slot; none for an empty one.</summary>
    /// <exception cref="InvalidSaveException"/>
    public static ProgressAbstract? LoadProgressFromData(string data)
    {
        if (data == "") return null;
        if (!Encryption.IsDecrypted(data)) throw new InvalidSaveException("WrongSaveEncoding", "It doesn't begin as a plain save.");
        return LoadProgressFromPlainData(data);
    }

    /// <exception cref="FormatException"/>
    public static ProgressAbstract LoadProgressFromPlainData(string plainSaveData) =>
        LoadProgressFromString(plainSaveData) ?? throw new FormatException("It is no JSON object.");

    /// <summary>
    /// None for an empty slot. A text that can't be read in full is kept aside; one that is no save raises an
    /// <see cref="InvalidSaveException"/>.
    /// </summary>
    public static ProgressAbstract? LoadProgressRaw(string prefix, string? authPrefix, bool allowFallbackToDev)
    {
        string key = SaveFileData(prefix, authPrefix);
        string data = Store.Get(key, "");
        if (data == "" && allowFallbackToDev) data = Store.Get(key = SaveFileData(prefix, DevPrefix), "");
        try
        {
            var progress = LoadProgressFromData(data);
            if (progress != null && !RecordOperations.CanReadAllOf<Progress>(JsonObject.Parse(data)!)) UnreadableText.Keep(key, data);
            return progress;
        }
        catch (Exception error)
        {
            UnreadableText.Keep(key, data);
            throw new InvalidSaveException("CorruptedSaveFile", "Inner exception: " + error);
        }
    }

    /// <summary>The save in use, or else the stored one; none when there is none.</summary>
    /// <param name="exceptions">Whether the caller handles a save that can't be read; otherwise the player begins anew.</param>
    public static ProgressAbstract? LoadSave(bool exceptions)
    {
        if (The.progress != null) return The.progress;
        BringProgress();                                               // it may have been left in this very frame
        try
        {
            The.progress = LoadProgressRaw("", null, allowFallbackToDev: true);
        }
        catch (InvalidSaveException error) when (!exceptions)
        {
            Log.Error("The save can't be read, the player begins anew. " + error.Message);
            return The.progress = The.setup.CreateDefaultSave();
        }
        if (The.progress == null) return null;
        The.progress.Check();
        Log.Info("<<<<<<< LoadProgress " + The.progress.GetDescription());
        return The.progress;
    }

    /// <summary>Each screen that needs the progress begins with this.</summary>
    public static ProgressAbstract LoadSaveOrCreateNew()
    {
        The.gameEventManager.Fire(new GameEventBeforeProgressLoad());
        var progress = LoadOrCreate();
        The.gameEventManager.Fire(new GameEventProgressLoaded());
        return progress;
    }

    /// <summary>The same for parts of a screen: nobody is told.</summary>
    public static void CheckProgress() => LoadOrCreate();

    static ProgressAbstract LoadOrCreate()
    {
        if (The.progress != null) return The.progress;
        if (LoadSave(exceptions: false) is { } progress)
        {
            progress.UnlockNewLevels();
            return progress;
        }
        Log.Warning("Progress = NULL!! Creating DEV progress!");
        return The.progress = The.setup.CreateDefaultSave();
    }
}
