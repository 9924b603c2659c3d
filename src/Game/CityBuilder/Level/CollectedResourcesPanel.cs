namespace Mirelglow;

/// <summary>The part of the win popup that shows what the level has brought.</summary>
public abstract class CollectedResourcesPanelAbstract : Component
{
    public virtual void Sync(WinLevelModel model) { }
}

/// <summary>Shows those of its counters that the won level has something for.</summary>
public sealed class CollectedResourcesPanel : CollectedResourcesPanelAbstract
{
    public List<ResourceListenerIngame> resourceListeners = [];
    public List<RewardListener> collectableListeners = [];
    /// <summary>Only the colours that the level collects.</summary>
    public bool onlyTargetOrRewardPieces;
    /// <summary>Lies behind the collectibles.</summary>
    public SceneObject? panelBackground;

    [NotStored] public WinLevelModel? model;

    protected override void OnCreated() => GameLogic.OnDestroyResource += SyncAgain;
    protected override void OnDestroyed() => GameLogic.OnDestroyResource -= SyncAgain;

    void SyncAgain(ColorKind color)
    {
        if (model != null) Sync(model);
    }

    public override void Sync(WinLevelModel model)
    {
        this.model = model;
        if (onlyTargetOrRewardPieces)
            foreach (var listener in collectableListeners) listener.Sync(model);
        var collected = (The.gameLogic as GameLogic)?.GetCollectibleColorKinds();
        foreach (var counter in resourceListeners)
        {
            counter.Owner.Active = counter.kind == ColorKind.Special
                || model.level is LevelConfig level && level.ContainsColour(counter.kind) && (!onlyTargetOrRewardPieces
                    || collected?.Contains(counter.kind) == true);
            if (counter.Owner.Active) counter.Sync(allowGhostAnimation: false);
        }
        panelBackground?.Active = collectableListeners.Exists(listener => listener is CollectibleItemCount { Owner.Active: true });
    }
}
