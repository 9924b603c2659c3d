namespace Mirelglow;

/// <summary>One panel for each kind of goal. The HUD has a set of them, and so have the popups that show a level's goals.</summary>
public sealed class GoalPanels : Component
{
    public ScoresPanel? scoresPanel;
    public DestroyTargetItemsPanel? destroyTargetItemsPanel;
    public DestroyAllJellyPanel? destroyAllJellyPanel;
    public DestroyAllChocolatePanel? destroyAllChocolatePanel;
    public DestroyAllMovingJellyPanel? destroyAllMovingJellyPanel;
    public DestroyAllCakeCandyPanel? destroyAllCakeCandyPanel;
    public CollectTargetItemsPanel? collectTargetItemsPanel;
    public ShowTargetItemsPanel? showTargetItemsPanel;
    public DestroyAllCremePanel? destroyAllCremePanel;
    public DestroyAllChangelingPanel? destroyAllChangelingPanel;
    public WaterReachTargetPanel? waterReachTargetPanel;

    /// <summary>The panel of a goal that counts one thing.</summary>
    public TargetItem? Single(WinCondition kind) => kind switch
    {
        WinCondition.Scores => scoresPanel.Alive(),
        WinCondition.DestroyAllJelly => destroyAllJellyPanel.Alive(),
        WinCondition.DestroyAllChocolate => destroyAllChocolatePanel.Alive(),
        WinCondition.DestroyAllMovingJelly => destroyAllMovingJellyPanel.Alive(),
        WinCondition.DestroyAllCakeCandy => destroyAllCakeCandyPanel.Alive(),
        WinCondition.DestroyAllCreme => destroyAllCremePanel.Alive(),
        WinCondition.DestroyAllChangeling => destroyAllChangelingPanel.Alive(),
        WinCondition.WaterReachFinish => waterReachTargetPanel.Alive(),
        _ => null,
    };

    /// <summary>The panel of a goal that lists pieces.</summary>
    public TargetItemsPanel? List(WinCondition kind) => kind switch
    {
        WinCondition.DestroyTargetItems => destroyTargetItemsPanel.Alive(),
        WinCondition.CollectTargetItems => collectTargetItemsPanel.Alive(),
        WinCondition.ShowTargetItems => showTargetItemsPanel.Alive(),
        _ => null,
    };

    public void HideAll()
    {
        foreach (var kind in EnumText.Values<WinCondition>()) SetShown(kind, false);
    }

    public void Show(WinCondition kind)
    {
        if (kind == WinCondition.None) Log.Error("No winCondition!");
        else SetShown(kind, true);
    }

    void SetShown(WinCondition kind, bool shown)
    {
        if ((Single(kind) ?? (Component?)List(kind)) is { } panel) panel.Owner.Active = shown;
    }

    /// <summary>Reads the goal's counts again.</summary>
    public void Sync(WinCondition kind, List<ItemCount> pieces, LevelConfigAbstract? level, TargetItem? targetItemPrefab)
    {
        if (Single(kind) is { } single)
        {
            single.SetLevel(level);
            single.SetTargetItemPrefab(targetItemPrefab);
            single.Sync();
        }
        else if (List(kind) is { } list)
        {
            list.SetLevel(level);
            list.SetLevelTargetItems(pieces);
            list.SetTargetItemPrefab(targetItemPrefab);
            list.SyncPanel();
        }
    }
}
