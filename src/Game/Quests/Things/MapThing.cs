using System.Numerics;

namespace Mirelglow;

/// <summary>What the story's things on a map share: they are found by their quest, know a tap from a drag, and fly to the dock.</summary>
public abstract class MapThing : QuestActions, ItemListener
{
    /// <summary>Of its picture, on the way to the middle of the screen.</summary>
    public Vector2 scaleFrom = Vector2.One, scaleTo = new(2);

    Vector2 pressedAt;

    /// <summary>A press that strays further is a drag.</summary>
    protected abstract float TapPixels { get; }

    public void AddItemListener() => CitybuilderMapLogic.AddItemListener(this);
    public void RemoveItemListener() => CitybuilderMapLogic.RemoveItemListener(this);
    public SceneObject ReturnItemTransform() => Owner;
    public abstract void UpdateItem();
    public abstract EQuestType ItemQuest();
    public abstract CollectibleKind Collectible();

    protected abstract void Tap();

    protected override void OnCreated() => AddItemListener();
    protected override void OnDestroyed() => RemoveItemListener();

    protected override void OnPointerPress()
    {
        pressedAt = Pointer.Position;
        CampaignMapEngine.instance?.BeginPress();
    }

    protected override void OnPointerRelease(bool over)
    {
        if (over && Vector2.Distance(pressedAt, Pointer.Position) <= Pointer.Slop(TapPixels)
            && GuiBase.IsUIInputAllowedForElement(GetType().Name)) Tap();
    }

    /// <summary>The quest's picture flies through the middle to the potions or the bag; then the story reacts.</summary>
    protected void Collect(EQuestType quest, bool toPotions)
    {
        UntoldStory.Begin(LinesAbout(quest));
        FlyToDock(quest, toPotions ? PotionsButton.instance?.Owner : InventoryButton.instance?.Owner,
            scaleFrom, scaleTo, () => OnClose(quest));
    }
}
