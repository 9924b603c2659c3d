namespace Mirelglow;

/// <summary>Joins a level to the village: keeps its counters in step, tells the story of each move, and settles a replay's yield.</summary>
public sealed class CitybuilderGameLogic : Component, IGameHander
{
    public List<ResourceListenerIngame?> resourceListeners = [];
    /// <summary>The board's count of destroyed candies, once the level is won.</summary>
    [NotStored] public Dictionary<ColorKind, int>? collectedColorStats;
    /// <summary>The percentage that the win is worth.</summary>
    [NotStored] public float modifier = ReplayShare.None;
    // Less than the board's count of their colour: striped and wrapped candies yield nothing.
    readonly Dictionary<CollectibleKind, int> gatheredElements = [];

    protected override void OnCreated()
    {
        GameLogic.OnFinishLevel += OnFinishLevel;
        GameLogic.OnDestroyResource += UpdateListeners;
        GameLogic.OnPlayerMove += OnMove;
        The.gameEventManager.InstallEventHandler(GameEventKind.CandyCollected, this);
    }

    protected override void OnDestroyed()
    {
        GameLogic.OnFinishLevel -= OnFinishLevel;
        GameLogic.OnDestroyResource -= UpdateListeners;
        GameLogic.OnPlayerMove -= OnMove;
        The.gameEventManager.RemoveEventHandler(GameEventKind.CandyCollected, this);
    }

    public void Handle(GameEvent e)
    {
        if (e is not GameEventCandyDestroyed destroyed) return;
        for (int i = 0; i < RawResource.All.Count; i++)
        {
            var kind = RawResource.All[i].Kind;
            if (The.collectibleSetup.GetCollectibleSetting(kind) is { } setting && setting.Fits(destroyed))
                gatheredElements[kind] = gatheredElements.GetValueOrDefault(kind) + setting.resourcePerCandy;
        }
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
        TakeBackSurplus();
    }

    // Each candy was credited in full when it burst.
    void TakeBackSurplus()
    {
        using var step = CitybuilderSaver.AsOneStep();
        foreach (var (kind, gathered) in gatheredElements)
        {
            int surplus = Math.Min(gathered - ReplayShare.Apply(modifier, gathered), CitybuilderInterface.GetCollectibleCount(kind));
            CitybuilderInterface.AddCollectible(kind, -surplus);
        }
        gatheredElements.Clear();
    }

    /// <summary>Credits the won level's candies of a colour as a collectible that they don't yield by themselves.</summary>
    public void AddResource(ColorKind color, CollectibleKind spell)
    {
        if (collectedColorStats == null || !collectedColorStats.TryGetValue(color, out int count)) return;
        int amount = ReplayShare.Apply(modifier, count);
        using var step = CitybuilderSaver.AsOneStep();
        CitybuilderInterface.AddCollectible(spell, amount);
        CitybuilderInterface.RefreshResources(spell, amount);
        Logger.d(LogPrefixKind.CityBuilder,
            $"{CitybuilderInterface.GetCollectibleCount(spell)} Count: {amount} Resource: {spell} Modifier: {modifier}");
    }
}
