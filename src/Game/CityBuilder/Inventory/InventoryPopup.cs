namespace Mirelglow;

/// <summary>What the player has gathered, and the spells that can be cast with it.</summary>
public sealed class InventoryPopup : IngamePopup
{
    public TabControl? tabControl;

    /// <summary>All but the cast itself is done for the first spell: its lesson needs that page.</summary>
    static bool IsFirstSpellDue => The.questManager is var quests && quests.IsActiveQuest(EQuestType.MirelMagic1)
        && quests.GetDoneConditionCount(EQuestType.MirelMagic1) >= quests.GetQuestConfig(EQuestType.MirelMagic1)?.conditions.Length - 1;

    public static void ShowPopup(TabType tab, Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<InventoryPopup>() is not { } popup) return;
        popup.SetTab(tab);
        popup.StartAnimation();
        popup.onClose = onClose;
    }

    public void SetTab(TabType tab)
    {
        if (IsFirstSpellDue) tab = TabType.Custom2;
        tabControl?.SetActiveTab(TabControlMirel.IsTabAvailable(tab) ? tab : TabType.Custom4);
    }

    public override bool AutofocusSetFromCode() => true;

    protected override bool HidesInterface => true;
}
