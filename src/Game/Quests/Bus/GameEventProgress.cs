namespace Mirelglow;

/// <summary>When and how often a rule of the story has run.</summary>
public sealed class GameEventProgress : IRecord
{
    /// <summary>Unix seconds.</summary>
    [Json] public int occurLastTime;
    [Json] public int occurTimes;
}
