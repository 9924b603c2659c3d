namespace Mirelglow;

/// <summary>The thing of a quest: as it flies, as popups show it, and as they show it while it is missing.</summary>
[Data]
public sealed class ItemImageEntry
{
    public EQuestType itemId;
    public Sprite? image, popImage, popEmptyImage;
}

public sealed partial class GamePrefabsCitybuilder
{
    public List<ItemImageEntry> mapItems = [];

    ItemImageEntry? Item(EQuestType quest) => mapItems.Find(entry => entry.itemId == quest);

    public Sprite? GetImageForAnimation(EQuestType quest) => Item(quest)?.image;
    public Sprite? GetImageForAnimation(string imageName) => mapItems.Find(entry => entry.image?.Name == imageName)?.image;
    public Sprite? GetImageForPopup(EQuestType quest) => Item(quest)?.popImage;
    public Sprite? GetEmptyImageForPopup(EQuestType quest) => Item(quest)?.popEmptyImage;
}
