namespace Mirelglow;

/// <summary>One event of the statistics. Each class reports itself through a static operation; what all events tell stands here.</summary>
/// <remarks>Names in the JSON are the members' names and must keep their spelling.</remarks>
[Tagged]
public abstract class GameStat : IRecord
{
    [Json] public string Id { get; set; } = DeviceUniqueIdentifier.GenerateUniqueIdentifier();
    [Json] public EStatisticEvent StatisticEvent { get; set; }
    /// <summary>The scene's name where no level is played.</summary>
    [Json] public string LevelName { get; set; } = The.levelAbstract?.Name ?? Stage.ActiveName;
    /// <summary>Real seconds since the start.</summary>
    [Json] public float Time { get; set; } = (float)Clock.Real;
    [Json] public string EventDate { get; set; } = Clock.LocalText("dd/MM/yyyy h:mm tt");
    [Json] public float SceneTime { get; set; } = (float)Clock.Scaled;
    [Json] public string SceneName { get; set; } = Stage.ActiveName;
    [Json] public string Platform { get; set; } = EnumText.Name(Utils.GetPlatform());
    [Json] public int Rubies { get; set; } = Wealth.Get(WealthType.RUBIES);
    [Json] public int LevelsVersion { get; set; } = AllLevels.instance?.levelsVersion ?? 0;

    protected GameStat() { }
    protected GameStat(EStatisticEvent kind) => StatisticEvent = kind;

    public virtual string Value => LevelName;

    /// <summary>What analytics services are told beside the event's name; none when there is nothing more.</summary>
    public abstract List<StatisticParameter>? GetParameters();

    /// <summary>The event's name at the service that has names of its own; none for what it is not told.</summary>
    public virtual string? GetEventNameForDDNA() => EnumText.Name(StatisticEvent);
    public virtual Dictionary<string, object?>? GetDeltaDNAParameters() => null;

    public override string ToString() => GetType().Name;
}
