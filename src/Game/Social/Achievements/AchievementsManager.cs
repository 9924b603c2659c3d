namespace Mirelglow;

/// <summary>
/// Lets the achievements of the current save listen to the game, and completes them. That grants nothing and shows nothing.
/// </summary>
public static class AchievementsManager
{
    sealed class Registry : IGameHander
    {
        public readonly OrderedDictionary<string, AchievementConfig> Configs = [];
        /// <summary>The very table of the save that is followed.</summary>
        public OrderedDictionary<string, Achievement> Records = [];
        public bool IsInitialized;

        public void Handle(GameEvent? e) => FollowSave();
    }

    static Registry State => Host.Current.State<Registry>();

    public static IReadOnlyDictionary<string, AchievementConfig> allAchievements => State.Configs;
    public static IReadOnlyDictionary<string, Achievement> currentProgress => State.Records;

    /// <summary>Only the first call's table counts; every call looks whether the save is still the same.</summary>
    public static void Init(IEnumerable<AchievementConfig> configs)
    {
        if (!State.IsInitialized)
        {
            State.IsInitialized = true;
            foreach (var config in configs) AddAchievement(config);
            CheckConsistency();
            The.gameEventManager.InstallEventHandler(GameEventKind.ProgressLoaded, State);
        }
        FollowSave();
    }

    // A save from the server, or a new game, brings records of its own: the old ones must neither count on nor overwrite them.
    static void FollowSave()
    {
        if (The.progress is not { } progress || progress.achievements == State.Records) return;
        foreach (var record in State.Records.Values) record.Deactivate();
        State.Records = progress.achievements;
        ValidateAchievements(State.Records);
        foreach (var (id, config) in State.Configs)
            if (State.Records.TryGetValue(id, out var record)
                ? record.state == AchievementState.InProgress
                : string.IsNullOrEmpty(config.unlockedBy))
                Activate(id);
    }

    public static void AddAchievement(AchievementConfig config)
    {
        if (!State.Configs.TryAdd(config.id, config)) Log.Error("Trying to add duplicate achievement: " + config.id);
    }

    public static void CheckConsistency()
    {
        foreach (var config in State.Configs.Values)
            if (!string.IsNullOrEmpty(config.unlockedBy) && !State.Configs.ContainsKey(config.unlockedBy))
                Log.Error($"Detached achievement: {config}");
    }

    /// <summary>Drops the records that the table does not know, and those that could not be read.</summary>
    public static void ValidateAchievements(OrderedDictionary<string, Achievement> records)
    {
        foreach (string id in records.Keys.Where(id => !State.Configs.ContainsKey(id) || records[id] == null).ToList())
        {
            Log.Info($"Player has progress for unknown achievement [{id}]. Removing.. ");
            records.Remove(id);
        }
    }

    public static AchievementConfig? GetConfig(string id)
    {
        if (!State.Configs.TryGetValue(id, out var config)) Log.Error("Unknown achievement: " + id);
        return config;
    }

    public static void Activate(string id)
    {
        if (GetConfig(id) is not { } config) return;
        if (!State.Records.TryGetValue(id, out var record)) State.Records[id] = record = config.achievement.Copy();
        if (record.state == AchievementState.Completed) return;
        record.state = AchievementState.InProgress;
        record.Activate();
    }

    public static void Complete(string id)
    {
        if (GetConfig(id) == null) return;
        if (State.Records.ContainsKey(id)) AchievementCompleted(id);
        else Log.Error("Player does not have achievement: " + id);
    }

    static void AchievementCompleted(string id)
    {
        var record = State.Records[id];
        record.Deactivate();
        The.gameEventManager.Fire(new GameEventAchievementEarned(id));
        foreach (var config in State.Configs.Values)
            if (config.unlockedBy == id) Activate(config.id);
        record.state = AchievementState.Completed;
        Saves.SaveProgress();
    }
}
