namespace Mirelglow;

/// <summary>Tells the game server how a campaign level was won.</summary>
public class LevelDoneRequest : AbstractRequest
{
    public override string url => "game/lvlDone";

    [Json] public Campaign campaign;
    /// <summary>Its index within the campaign, from 1.</summary>
    [Json] public int level;
    [Json] public int version, patchVersion, scores, stars;
    /// <summary>-1 for a level without that limit.</summary>
    [Json] public int moves, time;
    [Json] public Dictionary<SpellKind, int>? boosters;

    /// <summary>None without a login.</summary>
    public static LevelDoneRequest? CreateRequest(Campaign campaign, int level, int version, int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int>? boosters) =>
        Server.WrapRequest(new LevelDoneRequest
        {
            campaign = campaign, level = level, version = version, patchVersion = patchVersion,
            scores = scores, stars = stars, moves = moves, time = time, boosters = boosters,
        });
}
