using System.Collections;

namespace Mirelglow;

/// <summary>The one list of every campaign level. It is made on first use and stays.</summary>
public class AllLevels : Component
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

    /// <summary>The levels are in their campaigns.</summary>
    public static event Action OnInitLevels
    {
        add => State.OnInitLevels += value;
        remove => State.OnInitLevels -= value;
    }

    /// <summary>By campaign, then by index.</summary>
    public List<LevelParameters?> levelParameters = [];
    /// <summary>The newest version or patch among the levels.</summary>
    [NotStored] public int levelsVersion;

    /// <summary>Makes the list, if there is none yet.</summary>
    public static void InitializeLevels() => throw new NotImplementedException();

    public virtual List<LevelParameters?> GetAllLevelParameters() => levelParameters;
    public LevelParameters? GetLevelParameters(Campaign campaign, int index) => throw new NotImplementedException();
    public LevelParameters? GetLevelParameters(int position) => levelParameters[position];
    public LevelConfigAbstract? GetLevel(Campaign campaign, int index) => GetLevelParameters(campaign, index)?.levelConfig.Alive();
    public LevelConfigAbstract? GetLevel(int position) => throw new NotImplementedException();
    public LevelConfigAbstract? GetLevel(string id) => throw new NotImplementedException();
    public IEnumerable<LevelConfigAbstract?> GetLevels() => throw new NotImplementedException();
    public int Count => levelParameters.Count;
    public int CurrentPatchVersion => throw new NotImplementedException();

    /// <summary>Sets the limits that the patch server last sent.</summary>
    public void ApplyPatch() => throw new NotImplementedException();

    /// <summary>The campaigns get their levels again after the configuration has changed.</summary>
    public void OnConfigReset() => throw new NotImplementedException();
    public void ClearLevels() => throw new NotImplementedException();
    public string? GetIntegrityCheckError() => throw new NotImplementedException();
}
