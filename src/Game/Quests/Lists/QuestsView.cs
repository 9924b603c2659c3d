/*
 * Shows either the visible running quests or the object that stands for none. ShowQuests empties
 * the table that all quests share, then has QuestInfo add the lines of each in turn.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>The bag's page of what is to be done.</summary>
public sealed class QuestsView : Component
{
    public SceneObject? noQuestsObject;
    public required SceneObject questsObject;
    public required QuestInfo questInfo;
    public required ScrollView scrollView;

    protected override void OnSceneStart() => ShowQuests();

    public void ShowQuests()
    {
        var quests = QuestLines.Listed();
        noQuestsObject?.Active = quests.Count == 0;
        questsObject.Active = quests.Count > 0;
        // Cleared once before the loop: SetData only appends, and clearing per quest would leave
        // just the last.
        QuestLines.Clear(questInfo.conditions.Owner);
        foreach (var (config, progress) in quests) ShowQuest(config, progress);
        StartRoutine(FixLayout());
    }

    public void ShowQuest(QuestConfig config, QuestProgress progress) => questInfo.SetData(config, progress);

    IEnumerator FixLayout()
    {
        yield return null;
        scrollView.ResetPosition();
    }
}
