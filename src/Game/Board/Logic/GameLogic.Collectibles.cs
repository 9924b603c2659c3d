/*
 * Tallies destroyed candies by colour and, until the game is finished, announces them through the
 * event manager. PrepareCollectibles installs a handler there and notes the player's earlier
 * counts. OnDestroyCandy ends each piece's death in CountCollected. EndCollecting takes the
 * handler off again, on a loss or at the latest when this object is destroyed.
 */
namespace Mirelglow;

// What the village gets from destroyed candies.
public partial class GameLogic
{
    [NotStored] public Dictionary<CollectibleKind, int> collectiblesOldCount = [];
    /// <summary>Destroyed candies by colour.</summary>
    [NotStored] public Dictionary<ColorKind, int> collectedColorStats = [];
    CollectablesCandyDestroyedHandler? collectiblesEventHandler;

    void PrepareCollectibles()
    {
        if (!The.collectibleSetup.HasCollectibles()) return;
        collectiblesEventHandler = new CollectablesCandyDestroyedHandler(ReplayShare.Of(The.level));
        The.gameEventManager.InstallEventHandler(GameEventKind.CandyCollected, collectiblesEventHandler);
        // A snapshot from before play, so that later gains can be told from it; without progress
        // each kind starts at 0.
        foreach (var kind in The.level?.collectables ?? [])
            if (kind != CollectibleKind.None) collectiblesOldCount[kind] = The.progress?.GetCollectiblesCount(kind) ?? 0;
    }

    void EndCollecting()
    {
        // Null if the level has no collectibles or collecting has already ended, so the second
        // call, from OnDestroyed after a loss, does nothing.
        if (collectiblesEventHandler == null) return;
        The.gameEventManager.RemoveEventHandler(GameEventKind.CandyCollected, collectiblesEventHandler);
        collectiblesEventHandler = null;
    }

    // The event bus outlives the scene.
    protected override void OnDestroyed()
    {
        EndCollecting();
        base.OnDestroyed();
    }

    /// <summary>
    /// A kind that was not noted at the start gives 0.
    /// </summary>
    public override int GetCollectiblesOld(CollectibleKind kind) => collectiblesOldCount.GetValueOrDefault(kind);

    /// <summary>Candies of these colours carry the level's collectibles.</summary>
    public List<ColorKind> GetCollectibleColorKinds() =>
        The.level!.collectibleColorKinds is { Count: > 0 } own
            ? own
            : [.. The.level.TargetPieces.OfType<ItemCount>().Select(static item => item.Color)];

    void CountCollected(CandyObject candy)
    {
        ColorCandy? coloured = candy as ColorCandy;
        if (coloured is not null) collectedColorStats[coloured.Color] = collectedColorStats.GetValueOrDefault(coloured.Color) + 1;
        // Pieces destroyed after the end still enter the colour tally above, but raise no events.
        if (gameFinished) return;
        The.gameEventManager.Fire(new GameEventCandyDestroyed(candy.GetColor(), candy.GetKind()));
        // Afterwards, for the counters show what the candy has given.
        if (coloured is not null) Shared.DestroyResource?.Invoke(coloured.Color);
    }
}
