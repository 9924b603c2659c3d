namespace Mirelglow;

/// <summary>The thing of a quest: as it flies, as popups show it, and as they show it while it is missing.</summary>
[Data]
public sealed class ItemImageEntry
{
    public EQuestType itemId;
    public Sprite? image, popImage, popEmptyImage;
}

/// <summary>A template of its own, like the <see cref="Cast"/>: these pictures are large, and each is wanted once.</summary>
public sealed class Finds : Component
{
    public List<ItemImageEntry> mapItems = [];
}

public sealed partial class GamePrefabsCitybuilder
{
    public Finds? finds;

    List<ItemImageEntry> mapItems => finds?.mapItems ?? [];

    ItemImageEntry? Item(EQuestType quest) => mapItems.Find(entry => entry.itemId == quest);

    public Sprite? GetImageForAnimation(EQuestType quest) => Item(quest)?.image;
    public Sprite? GetImageForAnimation(string imageName) => mapItems.Find(entry => entry.image?.Name == imageName)?.image;
    public Sprite? GetImageForPopup(EQuestType quest) => Item(quest)?.popImage;
    public Sprite? GetEmptyImageForPopup(EQuestType quest) => Item(quest)?.popEmptyImage;
}
