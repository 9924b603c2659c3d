namespace Mirelglow;

/// <summary>What the story does when a thing on the map was found, or a recipe made. Not built yet: it has no reactions.</summary>
public class QuestActions : Component
{
    /// <summary>The quest's thing on the map was collected.</summary>
    public void OnClose(EQuestType forQuest) => CitybuilderMapLogic.FireClickEvent(forQuest);

    /// <summary>The quest's potion was brewed, or its spell cast.</summary>
    public void onClose(EQuestType quest) { }

    public static void MagicTutorial() { }
}
