namespace Mirelglow;

/// <summary>
/// One panel for each kind of goal, a child of the same name. The HUD has a set of them, and so have the popups that show a level's goals.
/// </summary>
public sealed class GoalPanels : Component
{
    static IEnumerable<WinCondition> Kinds => EnumText.Values<WinCondition>().Where(static kind => kind != WinCondition.None);

    /// <summary>The panel of a goal that counts one thing.</summary>
    public TargetItem? Single(WinCondition kind) => Owner.Child(EnumText.Name(kind))?.Get<TargetItem>();

    /// <summary>The panel of a goal that lists pieces.</summary>
    public TargetItemsPanel? List(WinCondition kind) => Owner.Child(EnumText.Name(kind))?.Get<TargetItemsPanel>();

    public string? GetIntegrityCheckError() =>
        Kinds.Where(static kind => GoalSetup.Of(kind) == null).Select(static kind => $"the goal {kind} has no row in GoalSetup")
            .Concat(Kinds.Where(kind => Single(kind) == null && List(kind) == null).Select(static kind => $"the goal {kind} has no panel"))
            .FirstOrDefault();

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
