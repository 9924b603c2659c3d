/*
 * Copies what identifies a level out of its configuration once, in the constructor, and builds
 * from it the parameter sets that derived events can send.
 */
using System.Globalization;

namespace Mirelglow;

/// <summary>An event about one level.</summary>
public abstract class AbstractLevelStat : GameStat
{
    public const string LEVEL_PREFIX = "level_";
    public const string BONUS_LEVEL_PREFIX = "bonus_level_";

    [Json] public string? levelid;
    [Json] public Campaign campaign;
    [Json] public int index, indexTotal;
    [Json] public int version, patchVersion;
    [Json] public bool isTutorial;

    /// <summary>
    /// A null level leaves all fields at their defaults, and a level without levelParameters still
    /// gets its id and versions, but indexTotal stays 0.
    /// </summary>
    protected AbstractLevelStat(LevelConfigAbstract? level)
    {
        if (level == null) return;
        levelid = level.id;
        version = level.version;
        patchVersion = level.patchVersion;
        isTutorial = level.isTutorial();
        if (level.levelParameters is { } place)
        {
            campaign = place.campaign;
            index = place.index;
            indexTotal = place.indexTotal;
        }
    }

    /// <summary>
    /// With indexTotal 12 the full name is "level_12", or "bonus_level_12" in the bonus campaign.
    /// </summary>
    public string GetLevelNamePrefix() => campaign == Campaign.BonusCampaign ? BONUS_LEVEL_PREFIX : LEVEL_PREFIX;

    protected StatisticParameter LevelNameParameter =>
        new(EStatisticParameter.LevelName, GetLevelNamePrefix() + indexTotal.ToString(CultureInfo.InvariantCulture));

    /// <summary>The level, the boosters and the account: what tells most about how a level goes.</summary>
    protected List<StatisticParameter> LevelParameters =>
    [
        LevelNameParameter, new(EStatisticParameter.LevelIndex, indexTotal),
        .. StatisticEventUtils.CreateCurrentBoosterStatistics(), .. StatisticEventUtils.CreateCurrentAccountStatistics(),
    ];

    /// <summary>
    /// Built anew at each read, so a derived event may add its own entries without touching
    /// another's.
    /// </summary>
    protected Dictionary<string, object?> MissionParameters =>
        new() { ["missionID"] = levelid, ["missionName"] = LevelName, ["isTutorial"] = isTutorial };
}
