namespace Mirelglow;

/// <summary>Keeps records in the server's form with the player's stored values.</summary>
public static class IntegrationUtils
{
    /// <param name="forceAuthPrefix">It goes behind the key.</param>
    public static string GetPrefsKeyFor(string key, string? forceAuthPrefix) => key + forceAuthPrefix;

    /// <summary>It reaches the disk at the end of the frame, together with all else that the frame has changed.</summary>
    public static void SaveToPrefs<M>(string key, M? dataObject) where M : RequestDecoder<M>
    {
        if (dataObject == null)
        {
            Log.Error("dataObject is null!");
            return;
        }
        Store.Set(key, dataObject.Serialize());
        FrameSave.Ask();
    }

    /// <summary>
    /// The record of that account, else the common one, else a fresh one. A text that can't be read in full is kept aside.
    /// </summary>
    /// <param name="allowNulls">None in place of a fresh one when nothing is stored.</param>
    public static M? ReadPrefs<M>(string key, string? forceAuthPrefix = null, bool allowNulls = false) where M : RequestDecoder<M>, new()
    {
        if (Store.Get(GetPrefsKeyFor(key, forceAuthPrefix), "") != "") key = GetPrefsKeyFor(key, forceAuthPrefix);
        string text = Store.Get(key, "");
        if (text == "") return allowNulls ? null : new M();
        var json = JsonObject.Parse(text, key);
        var record = RecordOperations.DeserializeJson<M>(json);
        if (record == null || !RecordOperations.CanReadAllOf<M>(json!)) UnreadableText.Keep(key, text);
        if (record == null) Store.Delete(key);
        return record ?? new M();
    }
}
