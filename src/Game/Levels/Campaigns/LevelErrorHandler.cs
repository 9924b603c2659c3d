/*
 * Goes through the level list by position and replaces, in the list itself, each entry that is
 * null, has no levelConfig or uses a mechanic the configuration calls unsupported.
 * CheckAndResolveLevelErrors tracks the address of the current position, IsLevelValid judges and
 * logs, and MakeDefaultLevel builds the substitute below the given scene object. The list keeps
 * its length and order, so the levels after a replaced one stay where they were.
 */
namespace Mirelglow;

/// <summary>Puts the built-in level in the place of each one that can't be played.</summary>
static class LevelErrorHandler
{
    public static void CheckAndResolveLevelErrors(SceneObject list, List<LevelParameters?> levels)
    {
        // The configured counts say which address a position has; the entry itself may be missing.
        var counts = The.config.levelCount;
        // Here campaign is a place in counts, not a Campaign, and index runs from 1. With counts
        // of 2 and 3, positions 0 and 1 get index 1 and 2; then index 3 exceeds 2, and position 2
        // becomes level 1 of the second campaign. The last campaign is not left, so surplus levels
        // count on in it.
        int campaign = 0, index = 1;
        for (int position = 0; position < levels.Count; position++)
        {
            if (!IsLevelValid(levels[position], position))
                levels[position] = new LevelParameters
                {
                    levelConfig = MakeDefaultLevel(list),
                    campaign = counts.Count == 0 ? Campaign.FirstCampaign : counts[campaign].key,
                    index = index,
                    indexTotal = position + 1,
                };
            index++;
            if (campaign < counts.Count - 1 && index > counts[campaign].value) (campaign, index) = (campaign + 1, 1);
        }
    }

    static bool IsLevelValid(LevelParameters? place, int position)
    {
        bool isValid = false;
        if (place?.levelConfig == null)
            Log.Error($"LevelErrorHandler: levelParameter ot levelConfig at index {position} is null !");
        else
            isValid = IsSupported(place.levelConfig, position);
        if (!isValid) Log.Error($"LevelErrorHandler: levelParameter at index {position} not valid, switching to default level !");
        return isValid;
    }

    static bool IsSupported(LevelConfigAbstract level, int position)
    {
        // Without the list there is nothing to judge by, so the level is kept.
        if (The.config.unsupportedMechanics is not { } unsupported)
        {
            Log.Error("LevelErrorHandler: Cant properly validate -  unsupported game mechanics not found in project configuration !");
            return true;
        }
        if (unsupported.Count == 0) return true;
        var found = level.ListUniqueMechanics().Intersect(unsupported).ToList();
        foreach (var mechanic in found)
            Log.Error($"LevelErrorHandler: levelParameter at index: {position} contains unsupported mechanic: {EnumText.Name(mechanic)}");
        return found.Count == 0;
    }

    static LevelConfigAbstract MakeDefaultLevel(SceneObject list)
    {
        var level = new SceneObject("DefaultLevel", list).Add<LevelConfig>();
        The.setup.InitDefaultLevel(level);
        return level;
    }
}
