namespace Mirelglow;

// Answers. One that can't be read goes to the log by its length only: it may hold the player's login.
public static partial class WWWRequestEncoder
{
    const string SignatureIsWrong = "Signature is wrong";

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
        if (signature == ServerSecrets.SignAnswer(responseText, request.outsig)) return true;
        SignatureWrongStat.SendSignatureWrong(request.outsig, address, responseText, signature);
        Log.Info($"Signature check failed: remote:{signature}\nRequest: {address}");
        return false;
    }

    /// <summary>The record that was asked for; none for an empty answer and for a record of another class.</summary>
    /// <exception cref="ErrorException">The server refuses, or the answer isn't the server's.</exception>
    public static M? DecodeResponse<M>(WWWRequest data, Func<string, M?> reader) where M : class
    {
        if (!GlobalSetup.encryptRequests) return reader(data.ResponseText());
        string? text = DecodeRequest(data);
        if (!CheckSignature(text, data)) throw new ErrorException(0, SignatureIsWrong);
        return Read(data, text, reader) is { } record && record.GetType() == typeof(M) ? record : null;
    }

    /// <summary>The records of a list; each by its own class name when there is no reader.</summary>
    /// <exception cref="ErrorException">The server refuses, or the answer isn't the server's.</exception>
    public static List<M?>? DecodeResponseArray<M>(WWWRequest request, Func<JsonObject?, M?>? reader = null) where M : class
    {
        string? text = GlobalSetup.encryptRequests ? DecodeRequest(request) : request.ResponseText();
        if (GlobalSetup.encryptRequests && !CheckSignature(text, request))
        {
            Log.Info("Wrong signature!!!");
            throw new ErrorException(0, SignatureIsWrong);
        }
        return Read(request, text, list => ReadList(list, reader ?? ReadTagged<M>));
    }

    static T? Read<T>(WWWRequest request, string? text, Func<string, T?> reader) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return ErrorException.IsIn(text) ? throw new ErrorException(ErrorRequest.Deserialize(text)) : reader(text);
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

    static M? ReadTagged<M>(JsonObject? json) where M : class => (M?)RecordDecoder.Of<AutoJsonDecoder>().DeserializeJson(json);
}
