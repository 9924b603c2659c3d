namespace Mirelglow;

/// <summary>A thing of the story on the map. Not built yet: it has no reactions.</summary>
public class MapItem : Component
{
    public EQuestType forQuest;

    public virtual void OnClose(EQuestType quest) { }
}
