/*
 * Translates quest names from old saves into today's quest types. Find reads the name as a member
 * of the old enum and casts its number, so "quarry" becomes the EQuestType with number 5. Changing
 * a name or number here would break or redirect that translation.
 */
namespace Mirelglow;

/// <summary>What old saves call the first quests. The numbers are those of <see cref="EQuestType"/>.</summary>
public enum EDepricatedQuestType
{
    gamestart = 1,
    wooden_sign = 2,
    build_school = 3,
    rebuild_shed = 4,
    quarry = 5,
    brokenBridge = 6,
    paperwork = 7,
    lumberjack = 8,
    fallen_tree = 9,
    iron_mine = 10,
    tools = 11,
    the_meeting = 12,
    workers_shed = 13,
    rats = 14,
    crops = 15,
    rainy_season1 = 16,
    rainy_season2 = 17,
    rails = 18,
    no_way_in = 19,
    bandits = 20,
    chase = 21,
    mara = 22,
    daily_BigJim = 23,
    daily_Ed = 24,
    daily_Miners = 25,
    daily_Tim = 26,
}

sealed class DepricatedQuestNamesAttribute : FormerNamesAttribute
{
    public override object? Find(string name)
    {
        // Null tells the caller that the name isn't an old one either.
        if (!EnumText.TryParse(name, out EDepricatedQuestType old)) return null;
        var questType = (EQuestType)old;
        Logger.w(LogPrefixKind.CityBuilder, $"Old quest type detected: {old} it was converted to new type: {questType}");
        return questType;
    }
}
