namespace Mirelglow;

/// <summary>Tells the server that a level has begun.</summary>
public sealed class LevelStartedRequest : AbstractRequest
{
    [Json] public Campaign campaign;
    [Json] public int level, version, patchVersion;

    public override string url => "game/lvlStarted";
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
}

/// <summary>Tells the server that a level was lost.</summary>
public sealed class LevelFailedRequest : LevelDoneRequest
{
    [Json] public LostCondition condition;

    public override string url => "game/lvlFailed";
}
