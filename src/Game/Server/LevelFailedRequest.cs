namespace Mirelglow;

/// <summary>Tells the game server how a campaign level was lost.</summary>
public sealed class LevelFailedRequest : LevelDoneRequest
{
    public override string url => "game/lvlFailed";

    [Json] public LostCondition condition;

    /// <summary>None without a login.</summary>
    public static LevelFailedRequest? CreateRequest(Campaign campaign, int level, int version, int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int>? boosters, LostCondition condition) =>
        Server.WrapRequest(new LevelFailedRequest
        {
            campaign = campaign, level = level, version = version, patchVersion = patchVersion,
            scores = scores, stars = stars, moves = moves, time = time, boosters = boosters, condition = condition,
        });
}
