/*
 * Reports the start, win or loss of a level. Each method builds its request and hands it to
 * SendPostRequest, which drops a null request and tries a failed transfer once more. The report
 * isn't put in the Outbox, so after a second failure it is gone.
 */
namespace Mirelglow;

public static partial class Server
{
    public static void ReportLevelStarted(Campaign campaign, int level, int version, int patchVersion) =>
        SendPostRequest(LevelStartedRequest.CreateRequest(campaign, level, version, patchVersion));

    public static void ReportLevelWin(Campaign campaign, int level, int version, int patchVersion,
        int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int> boosters) =>
        SendPostRequest(LevelDoneRequest.CreateRequest(campaign, level, version, patchVersion, scores, stars, moves, time, boosters));

    /// <summary>
    /// No callback is passed, so a refusal in the answer isn't noticed here.
    /// </summary>
    public static void ReportLevelLose(Campaign campaign, int level, int version, int patchVersion,
        int scores, int stars, int moves, int time,
        Dictionary<SpellKind, int> boosters, LostCondition condition) =>
        SendPostRequest(LevelFailedRequest.CreateRequest(campaign, level, version, patchVersion,
            scores, stars, moves, time, boosters, condition));
}
