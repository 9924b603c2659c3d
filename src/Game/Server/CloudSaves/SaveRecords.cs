namespace Mirelglow;

/// <summary>Which saves this device knows of, by their hashes.</summary>
[MissingTextsAreNone]
public sealed class SaveProgressState : RequestDecoder<SaveProgressState>
{
    /// <summary>The last one written here.</summary>
    [Json] public string? localSaveHash;
    /// <summary>The one that the server is believed to hold.</summary>
    [Json] public string? remoteSaveHash;

    public override string ToString() => $"LocalSaveHash: {localSaveHash}, RemoteSaveHash: {remoteSaveHash}";
}

/// <summary>What the server says of the save that it holds.</summary>
[MissingTextsAreNone]
public sealed class SaveLogInfo : RequestDecoder<SaveLogInfo>
{
    [Json] public string? description, saveHash;
    [Json] public long createdAt;
    [Json] public int format;

    public override string ToString() => $"Description: {description}, SaveHash: {saveHash}, CreatedAt: {createdAt}, Format: {format}";
}

/// <summary>Hands a save to the server. It refuses when it holds another than <see cref="lastSaveHash"/>.</summary>
[MissingTextsAreNone]
public sealed class SaveProgressRequest : AbstractRequest
{
    /// <summary>The save's text in Base64.</summary>
    [Json] public string? data;
    [Json] public string? desc, currentSaveHash, lastSaveHash;
    [Json] public int format;

    public override string url => "save";
}

/// <summary>The answer is a <see cref="SaveLogInfo"/>, or empty when the server holds no save.</summary>
public sealed class SaveInfoRequest : AbstractRequest
{
    public override string url => "save/info";
    public override string Serialize() => NoBody;

    /// <summary>None without a login.</summary>
    public static SaveInfoRequest? CreateSaveInfoRequest() => Server.WrapRequest(new SaveInfoRequest());
}

/// <summary>The answer is the save's own text, enciphered also when nothing else is.</summary>
public sealed class LoadSaveRequest : AbstractRequest
{
    public override string url => "save/load";
    public override string Serialize() => NoBody;

    /// <summary>None without a login.</summary>
    public static LoadSaveRequest? CreateLoadSaveRequest() => Server.WrapRequest(new LoadSaveRequest());
}
