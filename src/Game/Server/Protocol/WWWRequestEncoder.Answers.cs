namespace Mirelglow;

// Answers. One that can't be read goes to the log by its length only: it may hold the player's login.
public static partial class WWWRequestEncoder
{
    /// <summary>The deciphered answer, whether or not requests are enciphered.</summary>
    public static string? DecodeRequest(WWWRequest request) => Encryption.DecryptStringFromBytesAES(request.ResponseBytes());

    /// <summary>Whether the answer comes from the server, and to this request. An empty one says nothing and needs no signature.</summary>
    public static bool CheckSignature(string? responseText, WWWRequest request)
    {
        if (string.IsNullOrEmpty(responseText)) return true;
        string address = request.www.Address;
        if (request.Reply?.Headers.GetValueOrDefault("SIG") is not { Length: > 0 } signature)
        {
            string headers = string.Join(',', request.Reply?.Headers.Keys.ToArray() ?? []);
            SignatureWrongStat.SendSignatureWrong(request.outsig, address, responseText, "no_sig Headers:" + headers);
            return false;
        }
        if (signature == ServerSecrets.Keys?.SignAnswer(responseText, request.outsig)) return true;
        SignatureWrongStat.SendSignatureWrong(request.outsig, address, responseText, signature);
        Log.Info($"Signature check failed: remote:{signature}\nRequest: {address}");
        return false;
    }

    /// <summary>The record that was asked for; none for an empty answer and for a record of another class.</summary>
    /// <exception cref="ErrorException">The server refuses, or the answer isn't the server's.</exception>
    /// <exception cref="FormatException">The answer is no message at all.</exception>
    public static M? DecodeResponse<M>(WWWRequest data, Func<string, M?> reader) where M : class =>
        GlobalSetup.encryptRequests ? Exactly<M>(DecodeResponseDirect(data, reader)) : reader(data.ResponseText());

    /// <summary>An enciphered answer, of whatever class the reader makes.</summary>
    public static object? DecodeResponseDirect<M>(WWWRequest request, Func<string, M?> reader) where M : class =>
        Read(request, Checked(request), reader);

    /// <summary>The bytes as they came: neither deciphered nor checked.</summary>
    public static M? DecodeResponseBytes<M>(WWWRequest data, Func<byte[], M?> reader) where M : class =>
        GlobalSetup.encryptRequests ? Exactly<M>(DecodeResponseDirectBytes(data, reader)) : reader(data.ResponseBytes());

    public static object? DecodeResponseDirectBytes<M>(WWWRequest request, Func<byte[], M?> reader) where M : class =>
        reader(request.ResponseBytes());

    /// <summary>The records of a list; each by its own class name when there is no reader.</summary>
    /// <exception cref="ErrorException">The server refuses, or the answer isn't the server's.</exception>
    /// <exception cref="FormatException">The answer is no list.</exception>
    public static List<M?>? DecodeResponseArray<M>(WWWRequest request, Func<JsonObject?, M?>? reader = null) where M : class =>
        Read(request, TextOf(request), list => ReadList(list, reader ?? ReadTagged<M>));

    /// <summary>
    /// Whether the server has done what was asked. A transfer that came through says nothing: a hotel's login page does that too.
    /// </summary>
    /// <param name="text">The answer, or else the server's word for its refusal, if it gave one.</param>
    public static bool IsConfirmed(WWWRequest answer, out string? text)
    {
        string? refusal = null;
        bool isConfirmed = Try(answer, () => Read(answer, TextOf(answer), static plain => plain), out text, error => refusal = error);
        text ??= refusal;
        return isConfirmed;
    }

    /// <summary>For callers to whom one failure is like another. The server's empty answer is no failure, and gives none.</summary>
    public static bool TryDecodeResponse<M>(WWWRequest answer, Func<string, M?> reader, out M? record) where M : class =>
        Try(answer, () => DecodeResponse(answer, reader), out record);

    /// <summary>The same for a list. Elements that this version can't rebuild are left out.</summary>
    public static bool TryDecodeResponseArray<M>(WWWRequest answer, Func<JsonObject?, M?>? reader, out List<M>? records) where M : class =>
        Try(answer, () => DecodeResponseArray(answer, reader)?.OfType<M>().ToList(), out records);

    /// <summary>The text of the server's save; empty when it holds none.</summary>
    /// <exception cref="ErrorException">The server refuses, or the answer isn't the server's.</exception>
    /// <exception cref="FormatException">The answer is no message at all.</exception>
    public static string DecodeSave(WWWRequest answer)
    {
        string text = DecodeRequest(answer) ?? "";
        // Older servers don't sign a save; theirs must at least read as one. A login page, deciphered, may happen to begin like it.
        bool isSound = answer.Reply?.Headers.ContainsKey("SIG") == true ? CheckSignature(text, answer)
            : text is "" or ['{', .., '}'] && JsonObject.Parse(text, "An unsigned save") != null;
        if (!isSound) throw new ErrorException(0, ErrorException.SignatureIsWrong);
        return Read(answer, text, static plain => plain)
            ?? (IsServersWord(answer) ? "" : throw new FormatException($"An empty answer, status {answer.Reply?.Status}."));
    }

    // Where an empty answer means "done" or "there is none", it does need its signature: any proxy can send one.
    static bool IsServersWord(WWWRequest answer) => answer.IsAnswered && (answer.ResponseBytes().Length > 0 || !GlobalSetup.encryptRequests
        || answer.Reply!.Headers.GetValueOrDefault("SIG") == ServerSecrets.Keys?.SignAnswer("", answer.outsig));

    static bool Try<T>(WWWRequest answer, Func<T?> decode, out T? result, Action<string?>? refused = null) where T : class
    {
        result = null;
        try
        {
            result = decode();
            return IsServersWord(answer);
        }
        catch (ErrorException refusal)
        {
            refused?.Invoke(refusal.error);
        }
        catch (FormatException error)
        {
            Log.Warning($"The answer of {answer.www.Address} is unreadable: {error.Message}");
        }
        return false;
    }

    static string? TextOf(WWWRequest request) => GlobalSetup.encryptRequests ? Checked(request) : request.ResponseText();

    static string? Checked(WWWRequest request)
    {
        string? text = DecodeRequest(request);
        if (CheckSignature(text, request)) return text;
        Log.Info("Wrong signature!!!");
        throw new ErrorException(0, ErrorException.SignatureIsWrong);
    }

    static M? Exactly<M>(object? record) where M : class => record?.GetType() == typeof(M) ? (M)record : null;

    static T? Read<T>(WWWRequest request, string? text, Func<string, T?> reader) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            if (!ErrorException.IsIn(text)) return reader(text);
            throw new ErrorException(ErrorRequest.Deserialize(text) ?? throw new FormatException("The refusal is no JSON object."));
        }
        catch (ErrorException refusal)
        {
            Log.Warning($"Failed to parse: exception: {refusal} url: {request.www.Address}");
            throw;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to parse: {text.Length} characters exception: {error.GetType().Name} url: {request.www.Address}");
            throw;
        }
    }

    static List<M?> ReadList<M>(string text, Func<JsonObject?, M?> reader) where M : class =>
        JsonValue.Parse(text) is JsonArray list
            ? [.. list.Select(element => reader(element as JsonObject))]
            : throw new FormatException("A list was expected.");

    static M? ReadTagged<M>(JsonObject? json) where M : class => RecordDecoder.Of<AutoJsonDecoder>().DeserializeJson(json) switch
    {
        null => null,
        M record => record,
        var other => throw new FormatException($"A {other.GetType().Name} stands in a list of {typeof(M).Name}."),
    };
}
