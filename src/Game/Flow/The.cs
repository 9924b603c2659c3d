namespace Mirelglow;

/// <summary>What all parts of the running game share. Everything here belongs to the running host, so a new run starts afresh.</summary>
public static class The
{
    /// <summary>The slots of one run.</summary>
    sealed class Registry
    {
        public bool HasBegun;
        public GameKind GameKind;
        public AbstractPaymentService? PaymentService;
        public ProgressAbstract? Progress;
        public LevelConfigAbstract? NextLevel, Level;
        public GameLogicAbstract? GameLogic;

        public ProjectConfig? Config;
        public SetupMain? Setup;
        public PartnerSetup? PartnerSetup;
        public ScenesLogic? ScenesLogic;
        public Campaigns? Campaigns;
        public CampaignSetup? CampaignSetup;
        public RubySetup? RubySetup;
        public LanguageSetup? LanguageSetup;
        public BonusSetup? BonusSetup;
        public SpellSetup? SpellSetup;
        public CollectibleSetup? CollectibleSetup;
        public EditorGui? EditorGui;

        public TaskManager TaskManager = null!;
        public GameEventManagerCityBuilder GameEventManager = null!;
        public BuildingSetupAbstract BuildingSetup = null!;
        public BuildingManager BuildingManager = null!;
        public CharacterSetupAbstract CharacterSetup = null!;
        public CharacterManager CharacterManager = null!;
        public QuestSetupAbstract QuestSetup = null!;
        public QuestManager QuestManager = null!;
        public GameEventSetup GameEventSetup = null!;
        public InventoryManager InventoryManager = null!;

        /// <summary>The tables come before their managers, and the story before any save is read into it.</summary>
        public void Begin()
        {
            HasBegun = true;    // what is made here may already ask for what stands above it
            TaskManager = new TaskManager();
            GameEventManager = new GameEventManagerCityBuilder();
            BuildingSetup = Mirelglow.BuildingSetup.GetInstance();
            Mirelglow.BuildingSetup.InitCollectibles();    // a board may be played without the list of levels
            BuildingManager = new BuildingManager();
            CharacterSetup = Mirelglow.CharacterSetup.GetInstance();
            CharacterManager = new CharacterManager();
            QuestSetup = Mirelglow.QuestSetup.GetInstance();
            QuestManager = new QuestManager();
            GameEventSetup = new GameEventSetup();
            InventoryManager = new InventoryManager();
        }
    }

    static Registry Slots
    {
        get
        {
            var slots = Host.Current.State<Registry>();
            if (!slots.HasBegun) slots.Begin();
            return slots;
        }
    }

    public static GameKind gameKind { get => Slots.GameKind; set => Slots.GameKind = value; }

    /// <summary>The partner platform in use, if any.</summary>
    public static AbstractPaymentService? paymentService { get => Slots.PaymentService.Alive(); set => Slots.PaymentService = value; }

    /// <summary>The player's save, once one is loaded.</summary>
    public static ProgressAbstract? progress { get => Slots.Progress; set => Slots.Progress = value; }

    /// <summary>What the next game scene will play.</summary>
    public static LevelConfigAbstract? nextLevel { get => Slots.NextLevel.Alive(); set => Slots.NextLevel = value; }

    /// <summary>The level that is played or shown; it goes with its scene.</summary>
    public static LevelConfigAbstract? levelAbstract { get => Slots.Level.Alive(); set => Slots.Level = value; }
    public static LevelConfig? level => levelAbstract as LevelConfig;
    public static LevelConfig? section => level;

    /// <summary>To which <see cref="levelAbstract"/> belongs; none for a trial level.</summary>
    public static Campaign levelCampaign => levelAbstract?.levelParameters?.campaign ?? Campaign.None;

    /// <summary>The running board; it goes with its scene.</summary>
    public static GameLogicAbstract? gameLogicAbstract { get => Slots.GameLogic.Alive(); set => Slots.GameLogic = value; }
    public static GameLogic? gameLogic => gameLogicAbstract as GameLogic;

    public static ProjectConfig config => Slots.Config ?? LoadConfig();

    static ProjectConfig LoadConfig()
    {
        if (Assets.Load<ProjectConfig>("ProjectConfig") is not { } config)
        {
            Log.Error("No config found!");
            return null!;
        }
        // First into its slot: what preparing calls may ask for the configuration.
        Slots.Config = config;
        config.TakeLocalSettings();
        config.Prepare();
        return config;
    }

    public static SetupMain setupInit => Slots.Setup ??= new SetupMain();
    public static Setup setup => setupInit;
    public static PartnerSetup partnerSetup => Slots.PartnerSetup ??= new PartnerSetup();
    public static ScenesLogic scenesLogic => Slots.ScenesLogic ??= new ScenesLogic();
    public static Campaigns campaigns => Slots.Campaigns ??= new Campaigns();
    public static CampaignSetup campaignSetupInit => Slots.CampaignSetup ??= new CampaignSetup();
    public static CampaignSetupAbstract campaignSetup => campaignSetupInit;
    public static RubySetup rubySetupInit => Slots.RubySetup ??= new RubySetup();
    public static RubySetupAbstract rubySetup => rubySetupInit;
    public static LanguageSetup languageSetup => Slots.LanguageSetup ??= new LanguageSetup();
    public static BonusSetup bonusSetupInit => Slots.BonusSetup ??= new BonusSetup();
    public static BonusSetupAbstract bonusSetup => bonusSetupInit;
    public static SpellSetup spellSetupInit => Slots.SpellSetup ??= new SpellSetup();
    public static SpellSetupAbstract spellSetup => spellSetupInit;
    public static CollectibleSetup collectibleSetupInit => Slots.CollectibleSetup ??= new CollectibleSetup();
    public static CollectibleSetupAbstract collectibleSetup => collectibleSetupInit;
    public static EditorGui editorGui => Slots.EditorGui ??= new EditorGuiMain();

    public static TaskManager taskManager => Slots.TaskManager;
    public static GameEventManagerCityBuilder gameEventManager => Slots.GameEventManager;
    public static BuildingSetupAbstract buildingSetup => Slots.BuildingSetup;
    public static BuildingManager buildingManager => Slots.BuildingManager;
    public static CharacterSetupAbstract characterSetup => Slots.CharacterSetup;
    public static CharacterManager characterManager => Slots.CharacterManager;
    public static QuestSetupAbstract questSetup => Slots.QuestSetup;
    public static QuestManager questManager => Slots.QuestManager;
    public static GameEventSetup gameEventSetup => Slots.GameEventSetup;
    public static InventoryManager inventoryManager => Slots.InventoryManager;
}
