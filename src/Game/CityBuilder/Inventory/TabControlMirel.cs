/*
 * Decides which tabs of the bag are open and keeps the marks on them. ClearTabs works out all
 * three marks afresh from the quests, while OnChange takes the daily mark away as soon as that tab
 * is looked at.
 */
namespace Mirelglow;

/// <summary>The tabs of the bag: the story opens them, and marks show where something waits.</summary>
public sealed class TabControlMirel : TabControl
{
    const TabType SpellsTab = TabType.Custom2, DailyTab = TabType.Custom5, AlbumTab = TabType.Custom6;

    public SceneObject? questNotifIcon, spellNotifIcon, dailyNotif;

    /// <summary>
    /// True if any recorded quest has an empty condition whose recipe is a spell. Quests without a
    /// config count as having no conditions.
    /// </summary>
    static bool IsSpellWanted =>
        The.questManager.GetAllQuestProgresses()?.Values
            .SelectMany(static quest => quest.GetConfig()?.conditions ?? [])
            .OfType<QuestConditionEmpty>()
            .Any(static last => Recipe.IsSpell(last.GetRecipe())) ?? false;

    protected override void ClearTabs()
    {
        base.ClearTabs();
        questNotifIcon?.Active = The.questManager.GetActiveQuestCount() > 0;
        spellNotifIcon?.Active = IsSpellWanted;
        dailyNotif?.Active = DailyQuestHandler.ShouldShowDailyNotification();
    }

    /// <summary>
    /// The spells tab waits for the MirelBook quest; Custom3 to Custom6 are open from the start,
    /// and any other type is closed.
    /// </summary>
    public static bool IsTabAvailable(TabType type) =>
        type == SpellsTab ? The.questManager.IsFinishedQuest(EQuestType.MirelBook) : type is TabType.Custom3 or TabType.Custom4 or DailyTab or AlbumTab;

    protected override bool IsAvailable(TabObject tab) => IsTabAvailable(tab.GetTabType());

    protected override string HeaderKey(TabType type) => base.HeaderKey(type switch
    {
        TabType.Custom3 => TabType.Spells,
        TabType.Custom2 => TabType.Lives,
        _ => TabType.None,
    });

    public override void OnChange(TabObject tab)
    {
        base.OnChange(tab);
        // Only the daily tab becoming active counts as viewing; the same call for a tab being left
        // changes nothing.
        if (!tab.IsActive() || !tab.TabExists(DailyTab)) return;
        DailyQuestHandler.SetQuestsViewedFlag();
        dailyNotif?.Active = false;
    }

    /// <summary>Whether it is open to the player or not.</summary>
    public override bool TabExists(TabType type) => tabs.Exists(tab => tab != null && tab.TabExists(type));
}
