namespace Mirelglow;

public static partial class Server
{
    public static void ReportLevelStarted(Campaign campaign, int level, int version, int patchVersion) =>
        SendPostRequest(WrapRequest(new LevelStartedRequest { campaign = campaign, level = level, version = version, patchVersion = patchVersion }));

    public static void ReportLevelWin(Campaign campaign, int level, int version, int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int> boosters) =>
        Report(new LevelDoneRequest(), campaign, level, version, patchVersion, scores, stars, moves, time, boosters);

    public static void ReportLevelLose(Campaign campaign, int level, int version, int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int> boosters, LostCondition condition) =>
        Report(new LevelFailedRequest { condition = condition }, campaign, level, version, patchVersion, scores, stars, moves, time, boosters);

    static void Report(LevelDoneRequest request, Campaign campaign, int level, int version, int patchVersion, int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int> boosters)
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
        SendPostRequest(WrapRequest(request));
    }
}
