using System.Collections;
using System.Text;

namespace Mirelglow;

// One upload at a time. Each has a token: the answers to one that was given up change nothing.
public sealed partial class OnlineSaves
{
    const float UploadSeconds = 300;

    sealed record Upload(string Data, string Description, string Hash, bool Overwrite, int Format, int Deep, int Token);

    /// <summary>Runs while an upload is under way.</summary>
    RealTimer? saveTimer;
    int globalToken;
    /// <summary>Counts what was handed in: of several saves that wait only the newest is worth sending.</summary>
    int newestSave;
    /// <summary>The server lacks the last save that was meant for it.</summary>
    bool isServerBehind;

    bool IsBusy => saveTimer is { IsEnded: false } || comparing.IsRunning;

    /// <param name="overwrite">Also over a save of another device, unless that one shows more progress.</param>
    public void SaveProgress(string saveText, string desc, string currentHash, bool overwrite, int format)
    {
        if (State.IsInitialized) StartRoutine(SaveProgressCoroutine(saveText, desc, currentHash, overwrite, format, deep: 0));
        else Log.Error("SAVE: Online saves not initialized");
    }

    /// <param name="deep">Above 0 it is the upload under way that tries again.</param>
    public IEnumerator SaveProgressCoroutine(string saveText, string desc, string currentHash, bool overwrite, int format, int deep)
    {
        isServerBehind = true;
        if (!Auth.IsAuthorized()) yield break;
        if (deep == 0)
        {
            int number = ++newestSave;
            while (IsBusy && number == newestSave) yield return null;
            if (number != newestSave) yield break;
            globalToken++;
        }
        saveTimer = new RealTimer(UploadSeconds);
        string data = saveText.StartsWith('{') ? Digest.Base64(Encoding.UTF8.GetBytes(saveText)) : saveText;
        var upload = new Upload(data, desc, currentHash, overwrite, format, deep, globalToken);
        var progress = The.progress;

        SaveLogInfo? held = null;
        if (overwrite) yield return GetServerInfo(info => held = info);
        bool isStrange = !hasCompared || held?.saveHash is { } hash && !comparedHashes.Contains(hash);
        if (isStrange && upload.Token == globalToken)
        {
            hasCompared = false;
            comparing = StartRoutine(CompareRoutine());
            while (comparing.IsRunning) yield return null;
        }
        if (!FitToken(upload.Token)) Report(upload, "timout_on_get_server_hash");
        else if (!hasCompared || The.progress != progress) saveTimer = null;
        else
        {
            if (held != null) saveState.remoteSaveHash = held.saveHash;
            Send(upload);
        }
    }

    /// <summary>One attempt. The callback hears only a sound answer, and none when the server holds no save.</summary>
    public static IEnumerator GetServerInfo(Action<SaveLogInfo?> callback)
    {
        if (SaveInfoRequest.CreateSaveInfoRequest() is not { } request
            || WWWRequestEncoder.EncodeRequestWWWPost(request) is not { } message)
            yield break;
        yield return message.WaitForResponse();
        if (message.exception != null) Log.Info($"Error while processing request:{message.exception} request:{request}");
        else if (WWWRequestEncoder.TryDecodeResponse(message, SaveLogInfo.Deserialize, out var info)) callback(info);
        else Log.Info("No saves");
    }

    /// <summary>None without a login.</summary>
    public static AbstractRequest? SaveProgressRequest(string data, string desc, string currentHash, string? lastSaveHash, int format) =>
        Server.WrapRequest(new SaveProgressRequest
        {
            data = data, desc = desc, currentSaveHash = currentHash, lastSaveHash = lastSaveHash, format = format,
        });

    public bool FitToken(int localToken)
    {
        if (localToken != globalToken) Log.Warning($"SAVE: save token {localToken} is old");
        return localToken == globalToken;
    }

    void Send(Upload upload)
    {
        string? remoteHash = saveState.remoteSaveHash;
        if (SaveProgressRequest(upload.Data, upload.Description, upload.Hash, remoteHash, upload.Format) is not { } request)
        {
            saveTimer = null;
            return;
        }
        Log.Info($"SAVE: Start saving to server, currentHash:{upload.Hash} lastKnownRemoteSave:{remoteHash} token {upload.Token}");
        Report(upload, "start_saving");
        saveTransactions.StartTransaction(new SaveTransaction
        {
            LocalSaveHash = upload.Hash, RemoteSaveHash = remoteHash, LocalDescription = upload.Description,
        });
        comparedHashes.Add(upload.Hash);
        int number = newestSave;
        Server.SendPostRequest(request, answer =>
        {
            if (!FitToken(upload.Token)) Report(upload, "timout_on_request");
            else if (ReadAnswer(upload, answer) && number == newestSave) isServerBehind = false;
        });
    }

    /// <summary>Whether the server has the save.</summary>
    bool ReadAnswer(Upload upload, WWWRequest answer)
    {
        SaveLogInfo? saved = null;
        try
        {
            saved = WWWRequestEncoder.DecodeResponse(answer, SaveLogInfo.Deserialize);
            Report(upload, saved == null ? "not_saved_null_response" : "saved", saved == null ? "empty" : saved.saveHash);
        }
        catch (ErrorException refusal) when (refusal.error == ErrorException.NewerSaveExists)
        {
            Report(upload, "newer_save_exist", "unknown");
            Log.Info("SAVE: Newer save exists");
            // After a second refusal the timer runs out by itself: two devices must not take turns without a rest.
            if (upload.Deep == 0) Server.SendPostRequest(SaveInfoRequest.CreateSaveInfoRequest(), info => RetryIfOwn(upload, info));
            return false;
        }
        catch (ErrorException refusal)
        {
            Report(upload with { Description = refusal.ToString() }, "unknown_error", "unknown");
            Log.Info("SAVE: Error: " + refusal);
        }
        catch (FormatException error)
        {
            Log.Error("SAVE: " + error.Message);
            Report(upload with { Description = error.Message }, "fatal_error", "unknown");
        }
        saveTimer = null;
        if (saved == null) return false;
        Log.Info("SAVE: Saved to server hash: " + saved.saveHash);
        saveState.remoteSaveHash = saved.saveHash;
        SaveCurrentState("");
        return true;
    }

    // The newer save may be one of this device whose answer was lost.
    void RetryIfOwn(Upload upload, WWWRequest answer)
    {
        if (!FitToken(upload.Token)) return;
        if (!WWWRequestEncoder.TryDecodeResponse(answer, SaveLogInfo.Deserialize, out var info) || info == null)
        {
            Log.Info("SAVE: info is null.");
            saveTimer = null;
            return;
        }
        Log.Info($"SAVE: Remote save info:{info.saveHash} but expected {saveState.remoteSaveHash}");
        if (saveTransactions.HasHash(info.saveHash))
        {
            saveState.remoteSaveHash = info.saveHash;
            Log.Info($"SAVE: Remembered save hash! {info.saveHash}. Restart saving process.");
            Report(upload, "remember_server_hash", "unknown");
            StartRoutine(SaveProgressCoroutine(upload.Data, upload.Description, upload.Hash,
                upload.Overwrite, upload.Format, upload.Deep + 1));
            return;
        }
        saveTimer = null;
        Report(upload, "cannot_remember", "unknown");
        Log.Info("SAVE: nothing we can do.");
    }

    /// <summary>They are saves of a progress that is no longer the player's.</summary>
    void DropWaitingUploads()
    {
        newestSave++;
        isServerBehind = false;
    }

    void DropUploads()
    {
        DropWaitingUploads();
        globalToken++;
        saveTimer = null;
        hasCompared = false;
    }

    static void Report(Upload upload, string type, string? serverHash = "") =>
        SaveInfoStat.CollectSaveInfo(upload.Hash, saveState.remoteSaveHash, serverHash, upload.Description, type);
}
