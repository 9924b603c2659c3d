namespace Mirelglow;

/// <summary>Asks for new limits of single levels.</summary>
[MissingTextsAreNone]
public sealed class LevelConfigPatchRequest : AbstractRequest
{
    [Json] public string? game;
    /// <summary>The last patch that this device has.</summary>
    [Json] public int patch;
    /// <summary>For each version in use, the levels that have it, by their numbers within their campaigns.</summary>
    [Json] public Dictionary<int, List<int>>? versions;

    public override string url => "game/levelConfigPatchNew";

    /// <summary>None without a login.</summary>
    public static LevelConfigPatchRequest? CreateRequest(string? game, Dictionary<int, List<int>> versions, int patch) =>
        Server.WrapRequest(new LevelConfigPatchRequest { game = game, versions = versions, patch = patch });
}

/// <summary>The patches that are current.</summary>
public sealed class LevelConfigPatchResponse : IRecord
{
    [Json] public int patchVersion;
    [Json] public List<LevelConfigPatch?>? levels;
}

/// <summary>The patches of one version.</summary>
public sealed class LevelConfigPatchVersions : IRecord
{
    [Json] public int version;
    [Json] public List<LevelConfigPatch?> levels = [];
}

/// <summary>The version of each level, by its id.</summary>
public sealed class LevelUpdateInfo : IRecord
{
    [Json] public int version;
    [Json] public Dictionary<string, int> levels = [];
}

/// <summary>How often each level is won. It is only ever written, the rates as texts.</summary>
public sealed class ServerLevelInfo : IRecord, IExtraJson
{
    public Dictionary<int, float> levelWinLoseRate = [];

    void IExtraJson.WriteExtras(JsonObject json)
    {
        var rates = new JsonObject();
        foreach (var (level, rate) in levelWinLoseRate) rates.Add($"{level}", $"{rate}");
        json.Add(nameof(levelWinLoseRate), rates);
    }

    void IExtraJson.ReadExtras(JsonObject json) { }
}
