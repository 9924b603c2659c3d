namespace Mirelglow;

/// <summary>The one list of every campaign level. It is made on first use and stays until the program ends.</summary>
public partial class AllLevels : Component
{
    sealed class Shared
    {
        public AllLevels? Instance;
        public bool AreLevelsFilled;
        public Action? OnInitLevels;
    }

    static Shared State => Host.Current.State<Shared>();

    public static AllLevels? instance { get => State.Instance.Alive(); private set => State.Instance = value; }
    public static bool levelsFilled { get => State.AreLevelsFilled; private set => State.AreLevelsFilled = value; }

    /// <summary>The levels stand in their campaigns.</summary>
    public static event Action OnInitLevels
    {
        add => State.OnInitLevels += value;
        remove => State.OnInitLevels -= value;
    }

    /// <summary>By campaign, then by index. A template may bring its own; else the level files are read.</summary>
    public List<LevelParameters?> levelParameters = [];
    /// <summary>The newest version or patch among the levels.</summary>
    [NotStored] public int levelsVersion;
    readonly Dictionary<string, int> levelIds = [];

    /// <summary>Makes the list, if there is none yet.</summary>
    public static void InitializeLevels()
    {
        if (instance != null) return;
        if (The.config.allLevelsPrefab.Alive() is not { } prefab)
        {
            Log.Error("The project configuration names no level list.");
            return;
        }
        var levels = instance = Spawn(prefab);
        KeepAcrossScenes(levels.Owner);
        levels.Initialize();
    }

    protected override void OnCreated()
    {
        if (levelParameters.Count == 0) levelParameters = LevelFiles.ReadCampaigns(Owner);
        LevelErrorHandler.CheckAndResolveLevelErrors(Owner, levelParameters);
        SetLevelParameters();
    }

    void Initialize()
    {
        if (levelsFilled) return;
        SortLevels();
        FillLevels();
        SetLimits();
        State.OnInitLevels?.Invoke();
        if (PatchEnabled) StartLevelsUpdate();
        GuiBase.UpdateResourceListeners(ResourceType.Star, "Updating stars on filled Campaign Levels");
        GuiBase.UpdateResourceListeners(ResourceType.Campaigns, "Updating stars for campaign on filled Campaign Levels");
        levelsFilled = true;
    }

    public virtual List<LevelParameters?> GetAllLevelParameters() => levelParameters;

    public LevelParameters? GetLevelParameters(Campaign campaign, int index) =>
        levelParameters.Find(place => place?.campaign == campaign && place.index == index);

    public LevelParameters? GetLevelParameters(int position) => levelParameters[position];
    public LevelConfigAbstract? GetLevel(Campaign campaign, int index) => GetLevelParameters(campaign, index)?.levelConfig.Alive();
    public LevelConfigAbstract? GetLevel(int position) => position < Count ? levelParameters[position]?.levelConfig.Alive() : null;
    public LevelConfigAbstract? GetLevel(string id) => levelIds.TryGetValue(id, out int position) ? GetLevel(position) : null;
    public int Count => levelParameters.Count;

    /// <summary>By the number over all campaigns; above them are the trial levels.</summary>
    public static LevelConfigAbstract? FindLevel(int number) =>
        number >= 1 && number <= instance?.Count ? instance.GetLevel(number - 1) : LevelFiles.ReadTrial(number);

    /// <summary>Every level in list order, none for a gap. Each learns its place on the way.</summary>
    public IEnumerable<LevelConfigAbstract?> GetLevels()
    {
        foreach (var place in levelParameters)
        {
            var level = place?.levelConfig.Alive();
            level?.SetLevelParameters(place);
            yield return level;
        }
    }

    void SetLevelParameters()
    {
        for (int i = 0; i < Count; i++)
        {
            if (levelParameters[i] is not { } place)
                Log.Error($"Level is null at position: {i + 1}");
            else if (place.levelConfig == null)
                Log.Error($"levelConfig is null for level {place.indexTotal} at position: {i + 1}");
            else
                place.levelConfig.SetLevelParameters(place);
        }
    }

    void SortLevels()
    {
        SetLevelParameters();
        // Of two levels with one address always the same must come first: this order is stable.
        levelParameters = [.. levelParameters.OrderBy(place => place?.levelConfig == null)
            .ThenBy(place => place?.campaign).ThenBy(place => place?.index)];
        levelIds.Clear();
        var numbers = new HashSet<int>();
        for (int i = 0; i < Count; i++)
        {
            if (GetLevel(i) is not { } level) continue;
            if (!string.IsNullOrEmpty(level.id)) levelIds[level.id] = i;
            numbers.Add(level.levelParameters!.indexTotal);
        }
        int last = numbers.DefaultIfEmpty().Max();
        for (int number = 1; number < last; number++)
            if (!numbers.Contains(number)) Log.Error($"LevelConfig with total index {number} not found in AllLevels");
    }

    /// <summary>Puts the levels into their campaigns.</summary>
    void FillLevels()
    {
        var found = new Dictionary<(Campaign, int), LevelConfigAbstract>();
        int count = 0;
        foreach (var level in GetLevels())
        {
            if (level == null)
                Log.Error($"Level null in {Owner.Name} at {count}", this);
            else if (level.levelParameters!.index == 0)
                Log.Error(level + " has no index", level);
            else if (!found.TryAdd((level.levelParameters.campaign, level.levelParameters.index), level))
                Log.Error($"Already contains level: {level.levelParameters.index} level:{level}");
            else
                The.campaigns.Set(level.levelParameters.campaign, level.levelParameters.index, level);
            count++;
        }
        foreach (var campaign in EnumText.Values<Campaign>())
        {
            int last = The.campaigns.GetLevelCount(campaign);
            for (int index = 1; index <= last; index++)
            {
                if (found.TryGetValue((campaign, index), out var level))
                    levelsVersion = Math.Max(levelsVersion, Math.Max(level.version, level.patchVersion));
                else
                    Log.Error($"No level {index} for campaign {EnumText.Name(campaign)}");
            }
        }
    }

    public void ClearLevels()
    {
        levelsFilled = false;
        The.campaigns.Clear();
    }

    /// <summary>The campaigns get their levels again after the configuration has changed.</summary>
    public void OnConfigReset()
    {
        ClearLevels();
        FillLevels();
    }

    /// <summary>What is wrong with the list, if anything.</summary>
    // The template is empty by design: its copy takes the levels from their files.
    public string? GetIntegrityCheckError() =>
        Count == 0 && !Owner.IsTemplate ? "Zero levels found in AllLevelPrefab"
        : GetLevels().Contains(null) ? "Found empty level in AllLevelPrefab"
        : null;

    /// <summary>Developer keys of the level list.</summary>
    public void Cheats()
    {
        GlobalLogic.Cheats();
        if (GlobalSetup.cheats && Utils.GetKeyDown(Key.F6)) Saves.SaveProgress();
    }
}
