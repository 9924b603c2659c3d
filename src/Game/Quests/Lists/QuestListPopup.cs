/*
 * Builds one long list when the popup awakes: for each visible running quest a title, its
 * condition lines and its rewards, or a single line of text if there are none. It is not rebuilt
 * when quests change later.
 */
namespace Mirelglow;

/// <summary>All running quests below each other, with their rewards.</summary>
public sealed class QuestListPopup : ContainerPopup<QuestListPopup>
{
    protected override void ManualAwake() => ShowQuests();

    void ShowQuests()
    {
        var quests = QuestLines.Listed();
        if (quests.Count == 0) AddLineWithKey("NoActiveQuests", QuestInfoKind.QuestInfo);
        foreach (var (config, progress) in quests) ShowQuest(config, progress);
    }

    public void ShowQuest(QuestConfig config, QuestProgress progress)
    {
        AddHeaderWithKey(QuestLines.TitleKey(config.questType), QuestInfoKind.QuestInfoHeader, null, completed: false);
        foreach (var (_, line) in QuestLines.Conditions(config, progress)) AddLine(line);
        var rewards = QuestLines.Rewards(config);
        // The heading is added only when a reward follows it.
        if (rewards.Count > 0) AddHeaderWithKey("QuestRewards", QuestInfoKind.QuestInfoHeaderReward, null, completed: false);
        foreach (var line in rewards) AddLine(line);
    }
}
