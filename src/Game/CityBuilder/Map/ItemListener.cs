namespace Mirelglow;

/// <summary>Something on the map that shows the thing of a quest, or one that can be collected.</summary>
public interface ItemListener
{
    void RemoveItemListener();
    void AddItemListener();

    /// <summary>Looks again whether it should be seen.</summary>
    void UpdateItem();
    EQuestType ItemQuest();
    SceneObject ReturnItemTransform();
    CollectibleKind Collectible();
}
