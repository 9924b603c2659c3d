namespace Mirelglow;

/// <summary>Where the player gets more of a collectible.</summary>
public static class CollectibleSource
{
    public static string Describe(CollectibleKind kind) =>
        BestReplay(kind)?.levelParameters is { } level ? Localization.Format("SourceLevel", level.indexTotal)
        : Localization.Get(ComesFromLevels(kind) ? "SourceAhead" : "SourceMap");

    /// <summary>To a level that yields it, or to where it lies on the map. None while the player can't get there.</summary>
    public static Action? WayTo(CollectibleKind kind, QuestConfig quest)
    {
        if (BestReplay(kind) is { } level) return () => DifficultySelectorPopup.ShowPopup(level, null);
        var search = quest.conditions.FirstOrDefault(step => step.GetImage(step) == EnumText.Name(kind));
        return search?.GetAction(search);
    }

    public static bool ComesFromLevels(CollectibleKind kind) => The.collectibleSetup.GetCollectibleSetting(kind) != null;

    // The latest, whose replay pays most. Only won ones: the story may still hold the next level shut.
    static LevelConfig? BestReplay(CollectibleKind kind) => The.campaigns.GetAllLevels().ToArray().OfType<LevelConfig>()
        .LastOrDefault(level => level.ContainsCollectible(kind) && ProgressLogic.IsLevelCompleted(level));
}
