using System.Collections;

namespace Mirelglow;

/// <summary>
/// Lays what the content service sends over the configuration: once in a run, and from then on at every start, until the
/// service takes it back. Nobody waits for the answer.
/// </summary>
sealed class RemoteConfiguration(ProjectConfig config)
{
    // The answer that takes every change back.
    const string Default = "default";

    /// <summary>As the build carries it, without any change.</summary>
    readonly JsonObject original = config.SerializeJson();
    bool isChanged;
    /// <summary>The lobby that a change has named, if any.</summary>
    string? changedLobby;

    static string Stored => Prefs.GetString(PrefsKind.Config, "", protect: true) ?? "";

    public IEnumerator UpdateRoutine()
    {
        Apply(Stored);
        return AskRoutine(Take);
    }

    public IEnumerator RenewRoutine() => AskRoutine(text => QuietMoment.Await(() => Take(text)));

    IEnumerator AskRoutine(Action<string> take)
    {
        if (string.IsNullOrEmpty(config.levelsUpdateUrl) || !Encryption.HasProtocolKey) yield break;
        var request = Net.Get(Address());
        yield return request;
        if (request.Reply.Failure == null) take(Decipher(request.Reply.Text));
    }

    string Address() =>
        $"{config.levelsUpdateUrl}/config.php?game={Net.EscapeForm(config.bundleID)}&gameversion={Net.EscapeForm(config.Version)}" +
        $"&platform={Net.EscapeForm(Device.Facts.PlatformName)}&language={Net.EscapeForm(Device.SystemLanguages[0])}" +
        $"&deviceid={DeviceUniqueIdentifier.Alias}&adid={DeviceUniqueIdentifier.Alias}";

    /// <summary>The empty text for an answer that is no cipher, or one that this game has no key for.</summary>
    static string Decipher(string body)
    {
        try
        {
            return Encryption.DecryptStringFromBytesAES(Convert.FromBase64String(body)) ?? "";
        }
        catch (FormatException)
        {
            return "";
        }
    }

    // The usual answer says what is known. Preparing the configuration anew would cost a frame at every start.
    void Take(string text)
    {
        if (text == (isChanged ? Stored : Default)) return;
        if (text == Default)
        {
            Restore();
            Prefs.DeleteKey(PrefsKind.Config);
            Log.Info("Use default config: " + config.WithoutCredentials());
        }
        else
        {
            if (string.IsNullOrEmpty(text) || JsonObject.Parse(text, "The remote configuration") == null) return;
            if (isChanged) Restore();
            Apply(text);
            Prefs.SetString(PrefsKind.Config, text, protect: true);
        }
        Prefs.Save();
        // The menu of a game that has just begun may be there already.
        MainMenuUi.instance.Alive()?.moreGamesButton.Alive()?.Sync();
    }

    void Restore()
    {
        // What the build leaves out stands in no snapshot, and reading one would keep it.
        config.Languages = null;
        config.AudioLanguages = null;
        config.unsupportedMechanics = null;
        config.supportedPartners = null;
        config.prices = null;
        config.adConfig = null;
        (config.esvoeWindowWidth, config.esvoeWindowHeight) = (0, 0);
        string? lobby = config.lobbyServerAddress;
        config.ReadJson(original);
        // Otherwise the start has chosen it among several.
        if (lobby != changedLobby) config.lobbyServerAddress = lobby;
        config.Reset();
        isChanged = false;
    }

    void Apply(string text)
    {
        if (text == "" || JsonObject.Parse(text, "The remote configuration") is not { } changes) return;
        config.DeserializeJsonAppend(changes);
        config.Reset();
        if (changes.GetString(nameof(ProjectConfig.lobbyServerAddress)) is { Length: > 0 } lobby) changedLobby = lobby;
        isChanged = true;
    }
}
