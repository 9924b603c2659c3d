using System.Numerics;

namespace Mirelglow;

/// <summary>What the story's things on a map share: they are found by their quest, know a tap from a drag, and fly to the dock.</summary>
public abstract class MapThing : QuestActions, ItemListener
{
    const int FlightTimeoutMilliseconds = 5000;
    const float SecondsToMiddle = 0.5f, SecondsToDock = 0.7f;

    /// <summary>Of its picture, on the way to the middle of the screen.</summary>
    public Vector2 scaleFrom = Vector2.One, scaleTo = new(2);

    Vector2 pressedAt;

    /// <summary>A press that strays further is a drag.</summary>
    protected abstract float TapPixels { get; }

    /// <summary>Where it stands, in the world of the interface.</summary>
    protected Vector3 InInterface => Camera.Main is { } map && GuiBase.GuiCamera is { } gui
        ? gui.ScreenToWorld(map.WorldToScreen(Owner.Position)) with { Z = 0 } : Vector3.Zero;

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
        if (!over || Vector2.Distance(pressedAt, Pointer.Position) > Pointer.Slop(TapPixels)) return;
        if (!IngamePopupGeneral.PopupsShown() && !Pointer.OverInterface && GuiBase.IsUIInputAllowedForElement(GetType().Name)) Tap();
    }

    /// <summary>The quest's picture flies through the middle to the potions or the bag; then the story reacts.</summary>
    protected void Collect(EQuestType quest, bool toPotions)
    {
        var target = toPotions ? PotionsButton.instance?.Owner : InventoryButton.instance?.Owner;
        var start = InInterface;
        CustomContentPopup.ShowPopup(CustomPopupTab.Tab4, FlightTimeoutMilliseconds, () => OnClose(quest), instant: true)
            ?.GetTab(CustomPopupTab.Tab4)?.Get<RewardCollectPopup>()
            ?.Sync(quest, start, scaleFrom, scaleTo, target, SecondsToMiddle, SecondsToDock, delay: 0, curve: null);
    }
}
