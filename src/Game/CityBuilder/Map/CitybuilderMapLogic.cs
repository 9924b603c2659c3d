namespace Mirelglow;

/// <summary>What happens on the village's map.</summary>
public static class CitybuilderMapLogic
{
    /// <summary>Refreshes the counters of this thing.</summary>
    public static void UpdateItemListener(EQuestType quest) { }

    /// <summary>Where the map shows the quest's thing, if it does.</summary>
    public static SceneObject? GetItemListener(EQuestType questItem) => null;
    public static SceneObject? GetCollectibleTransform(CollectibleKind collectible) => null;
}
