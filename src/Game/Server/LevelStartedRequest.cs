namespace Mirelglow;

/// <summary>Tells the game server that a campaign level has begun.</summary>
public class LevelStartedRequest : AbstractRequest
{
    public override string url => "game/lvlStarted";

    [Json] public Campaign campaign;
    /// <summary>Its index within the campaign, from 1.</summary>
    [Json] public int level;
    [Json] public int version, patchVersion;

    /// <summary>None without a login.</summary>
    public static LevelStartedRequest? CreateRequest(Campaign campaign, int level, int version, int patchVersion) =>
        Server.WrapRequest(new LevelStartedRequest { campaign = campaign, level = level, version = version, patchVersion = patchVersion });
}
