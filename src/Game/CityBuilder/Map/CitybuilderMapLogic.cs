namespace Mirelglow;

/// <summary>Keeps the village's time running on every map, and knows where the map shows the things of the story.</summary>
public sealed partial class CitybuilderMapLogic : Component
{
    public delegate void OnFinishLevelHandler(Campaign campaign, int level);
    public delegate void OnClick(EQuestType quest);

    sealed class Listeners
    {
        public readonly List<ItemListener> Items = [];
        public OnFinishLevelHandler? CheatFinishLevel;
        public OnClick? Click;
    }

    static Listeners Heard => Host.Current.State<Listeners>();

    /// <summary>A developer has skipped this level.</summary>
    public static event OnFinishLevelHandler OnCheatFinishLevel
    {
        add => Heard.CheatFinishLevel += value;
        remove => Heard.CheatFinishLevel -= value;
    }

    /// <summary>The thing of this quest was tapped.</summary>
    public static event OnClick OnClickEvent { add => Heard.Click += value; remove => Heard.Click -= value; }

    /// <summary>In the order in which they came. Each leaves by itself.</summary>
    public static List<ItemListener> ItemListeners => Heard.Items;

    protected override void OnCreated()
    {
        IntegrationCallbacks.UpdateBoosterButton = static _ => GuiBase.UpdateAllResourceListeners();
        MailboxProcessor.Init();
    }

    protected override void OnSceneStart()
    {
        The.questManager.CheckDailyQuests();
        CampaignScreen.activeCampaign = The.scenesLogic.GetLevelsCampaign();
    }

    protected override void OnFrame()
    {
        The.taskManager.Run();
        The.buildingManager.UpdateBuildings();
        Cheats();
    }

    public static void FireClickEvent(EQuestType quest) => Heard.Click?.Invoke(quest);

    public static void AddItemListener(ItemListener listener) => ItemListeners.Add(listener);
    public static void RemoveItemListener(ItemListener listener) => ItemListeners.Remove(listener);

    /// <summary>Where the map shows the quest's thing, if it does.</summary>
    public static SceneObject? GetItemListener(EQuestType questItem) =>
        ItemListeners.Find(item => item.ItemQuest() == questItem)?.ReturnItemTransform();

    public static SceneObject? GetCollectibleTransform(CollectibleKind collectible) =>
        ItemListeners.Find(item => item.Collectible() == collectible)?.ReturnItemTransform();

    // On copies: a thing that hides itself leaves the list.
    public static void UpdateItemListener(EQuestType questItem) =>
        ItemListeners.FindAll(item => item.ItemQuest() == questItem).ForEach(item => item.UpdateItem());

    public static void UpdateItemListeners() => Array.ForEach([.. ItemListeners], item => item.UpdateItem());
}
