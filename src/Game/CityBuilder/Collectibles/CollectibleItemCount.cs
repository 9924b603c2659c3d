namespace Mirelglow;

/// <summary>Shows how much of a collectible the player holds, or how much the level has added.</summary>
public sealed class CollectibleItemCount : RewardListener, IGameHander
{
    public LabelWidget? label;
    public SpriteWidget? icon;
    /// <summary>The icon's look while there is none.</summary>
    public Material? disabledMaterial;
    public Color disabledColor = Color.Grey;
    public CollectibleKind collectible;
    public bool showZeroText = true;
    public bool winPopup;

    int Count =>
        CitybuilderInterface.GetCollectibleCount(collectible) - (winPopup ? The.gameLogic?.GetCollectiblesOld(collectible) ?? 0 : 0);

    protected override void OnCreated()
    {
        label ??= Get<LabelWidget>();
        ShowCount();
        if (icon != null)
        {
            bool hasSome = Count > 0;
            icon.Material = hasSome ? null : disabledMaterial;
            icon.Color = hasSome ? Color.White : disabledColor;
            label?.Enabled = hasSome || showZeroText;
        }
        The.gameEventManager.InstallEventHandler(GameEventKind.CollectibleAmountChanged, this);
    }

    protected override void OnDestroyed() => The.gameEventManager.RemoveEventHandler(GameEventKind.CollectibleAmountChanged, this);

    public void Handle(GameEvent e)
    {
        if (e is GameEventCollectiblesAmountChanged changed && changed.collectibleKind == collectible) ShowCount();
    }

    public override void Sync(WinLevelModel? model)
    {
        if (model == null) return;
        Owner.Active = model.level is LevelConfig level && level.ContainsCollectible(collectible);
        // The popup may have been made before the level was played, and candies announce no change.
        ShowCount();
    }

    void ShowCount()
    {
        int count = Count;
        label?.Text = winPopup && count > 0 ? $"+{count}" : $"{count}";
    }
}
