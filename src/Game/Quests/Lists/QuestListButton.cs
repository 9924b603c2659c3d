/*
 * Keeps a map button and its counter in step with the number of active quests, and opens the quest
 * popup when pressed. Quest start, finish and result events all lead to QuestChanged, which reads
 * the count anew, and SetCount hides the button at zero. The events are static, so the handlers
 * are taken off again on destruction.
 */
namespace Mirelglow;

/// <summary>The medal on the map that counts the running quests and opens them.</summary>
public sealed class QuestListButton : Component
{
    public LabelWidget? uiActiveQuestCounter;
    public SceneObject? button;

    protected override void OnCreated()
    {
        if (button?.Get<Button>() is not { } pressed) return;
        pressed.OnClick.Set(Open);
        QuestManager.OnQuestStart += QuestChanged;
        QuestManager.OnQuestFinish += QuestChanged;
        QuestManager.OnQuestResults += QuestChanged;
    }

    protected override void OnDestroyed()
    {
        QuestManager.OnQuestStart -= QuestChanged;
        QuestManager.OnQuestFinish -= QuestChanged;
        QuestManager.OnQuestResults -= QuestChanged;
    }

    protected override void OnSceneStart() => QuestChanged(EQuestType.None);

    /// <summary>
    /// The type is ignored, which is why callers without a quest at hand pass None.
    /// </summary>
    void QuestChanged(EQuestType questType) => SetCount(The.questManager.GetActiveQuestCount());

    public void SetCount(int count)
    {
        if (button == null || uiActiveQuestCounter == null) return;
        button.Active = count > 0;
        uiActiveQuestCounter.Text = count.ToString();
    }

    void Open()
    {
        // A press does nothing while another popup is shown or input for this element's name is
        // not allowed.
        if (IngamePopupGeneral.PopupsShown() || !GuiBase.IsUIInputAllowedForElement(nameof(QuestListButton))) return;
        QuestInfoPopup.ShowPopup(static popup => popup.ShowQuests(EQuestType.None), null);
        QuestChanged(EQuestType.None);
    }
}
