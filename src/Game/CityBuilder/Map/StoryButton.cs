namespace Mirelglow;

/// <summary>A button of the map that the story hands to the player. Guided lessons know it by the name of its class.</summary>
public abstract class StoryButton : Component
{
    /// <summary>It shows once this quest is done; none: always.</summary>
    public EQuestType enableAfter;
    public Button? button;

    protected override void OnCreated()
    {
        Saves.CheckProgress();
        Check();
        QuestManager.OnQuestResults += OnQuestResults;
    }

    protected override void OnDestroyed() => QuestManager.OnQuestResults -= OnQuestResults;

    void OnQuestResults(EQuestType quest) => Check();

    public void Check()
    {
        if (button == null) return;
        button.Owner.Active = enableAfter == EQuestType.None || The.questManager.IsFinishedQuest(enableAfter);
        button.OnClick.Set(OnClick);
    }

    void OnClick()
    {
        if (!GuiBase.IsUIInputAllowedForElement(GetType().Name)) return;
        if (enableAfter is EQuestType.None or EQuestType.MirelCauldron) Open();
    }

    protected abstract void Open();
}
