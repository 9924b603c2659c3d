/*
 * Builds the reports of a level's start, win and loss. Each factory fills a new record and hands
 * it to Server.WrapRequest, which adds the login or gives null. A loss extends the record of a
 * win, so a field added to LevelDoneRequest travels with both, and Fill has to set it for both.
 */
namespace Mirelglow;

// The factories give none without a login.

/// <summary>Tells the server that a level has begun.</summary>
public sealed class LevelStartedRequest : AbstractRequest
{
    [Json] public Campaign campaign;
    [Json] public int level, version, patchVersion;

    public override string url => "game/lvlStarted";

    public static LevelStartedRequest? CreateRequest(Campaign campaign, int level, int version, int patchVersion) =>
        Server.WrapRequest(new LevelStartedRequest { campaign = campaign, level = level, version = version, patchVersion = patchVersion });
}

/// <summary>Tells the server that a level was won.</summary>
public class LevelDoneRequest : AbstractRequest
{
    [Json] public Campaign campaign;
    [Json] public int level, version, patchVersion, scores, stars;
    /// <summary>-1 for levels without such a limit.</summary>
    [Json] public int moves, time;
    [Json] public Dictionary<SpellKind, int>? boosters;

    public override string url => "game/lvlDone";

    public static LevelDoneRequest? CreateRequest(Campaign campaign, int level, int version,
        int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int>? boosters) =>
        Fill(new LevelDoneRequest(), campaign, level, version, patchVersion, scores, stars, moves, time, boosters);

    /// <summary>
    /// Generic so that a loss comes back as its own type, with its own address and condition. Most
    /// arguments are plain ints in a row: two that are swapped still compile and send wrong
    /// numbers, so keep the order of the factories.
    /// </summary>
    protected static T? Fill<T>(T request, Campaign campaign, int level, int version, int patchVersion,
        int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int>? boosters) where T : LevelDoneRequest
    {
        request.campaign = campaign;
        request.level = level;
        request.version = version;
        request.patchVersion = patchVersion;
        request.scores = scores;
        request.stars = stars;
        request.moves = moves;
        request.time = time;
        request.boosters = boosters;
        return Server.WrapRequest(request);
    }
}

/// <summary>Tells the server that a level was lost.</summary>
public sealed class LevelFailedRequest : LevelDoneRequest
{
    [Json] public LostCondition condition;

    public override string url => "game/lvlFailed";

    /// <summary>
    /// The condition is set before Fill, which knows only the fields of a win. It also tells this
    /// overload from the inherited one: LevelFailedRequest.CreateRequest without a condition makes
    /// a LevelDoneRequest, which goes to game/lvlDone.
    /// </summary>
    public static LevelFailedRequest? CreateRequest(Campaign campaign, int level, int version,
        int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int>? boosters, LostCondition condition) =>
        Fill(new LevelFailedRequest { condition = condition }, campaign, level, version,
            patchVersion, scores, stars, moves, time, boosters);
}
