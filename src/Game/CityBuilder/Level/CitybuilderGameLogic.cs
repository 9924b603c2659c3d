namespace Mirelglow;

/// <summary>Joins a level to the village: keeps its counters in step and tells the story of each move.</summary>
public sealed class CitybuilderGameLogic : Component
{
    public List<ResourceListenerIngame?> resourceListeners = [];
    /// <summary>The board's count of destroyed candies, once the level is won.</summary>
    [NotStored] public Dictionary<ColorKind, int>? collectedColorStats;
    /// <summary>The percentage that the win is worth.</summary>
    [NotStored] public float modifier = ReplayShare.None;

    protected override void OnCreated()
    {
        GameLogic.OnFinishLevel += OnFinishLevel;
        GameLogic.OnDestroyResource += UpdateListeners;
        GameLogic.OnPlayerMove += OnMove;
    }

    protected override void OnDestroyed()
    {
        GameLogic.OnFinishLevel -= OnFinishLevel;
        GameLogic.OnDestroyResource -= UpdateListeners;
        GameLogic.OnPlayerMove -= OnMove;
    }

    public void UpdateListeners(ColorKind candyKind)
    {
        foreach (var listener in resourceListeners)
            if (listener.Alive() is { Enabled: true } counter) counter.Sync(allowGhostAnimation: true);
    }

    public void OnMove(Campaign campaign, int level, int difficultyLevel, int moves) =>
        The.gameEventManager.Fire(new GameEventMatch(campaign, level, difficultyLevel, moves));

    public void OnFinishLevel(Campaign campaign, int level)
    {
        Logger.d(LogPrefixKind.CityBuilder, "OnFinishLevel");
        collectedColorStats = The.gameLogic?.collectedColorStats;
        modifier = ReplayShare.Of(campaign);
        Saves.SaveProgress();                   // with what the show has added
    }

    /// <summary>Credits the won level's candies of a colour as a collectible that they don't yield by themselves.</summary>
    public void AddResource(ColorKind color, CollectibleKind spell)
    {
        if (collectedColorStats == null || !collectedColorStats.TryGetValue(color, out int count)) return;
        int amount = ReplayShare.Apply(modifier, count);
        CitybuilderInterface.AddCollectible(spell, amount);
        CitybuilderInterface.RefreshResources(spell, amount);
        Logger.d(LogPrefixKind.CityBuilder,
            $"{CitybuilderInterface.GetCollectibleCount(spell)} Count: {amount} Resource: {spell} Modifier: {modifier}");
    }
}
