using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mirelglow;

/// <summary>How an automatic player chooses its moves.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<PlayerKind>))]
public enum PlayerKind
{
    /// <summary>The move that the board holds to be best: it loves specials.</summary>
    Bot,
    /// <summary>The move that brings the goal nearest.</summary>
    Hasty,
    /// <summary>What most people do: see <see cref="CasualEye"/>. The levels are measured by it.</summary>
    Casual,
    /// <summary>Any move.</summary>
    Careless,
}

/// <summary>What came of one game. As text it is one line of JSON.</summary>
sealed record GameOutcome(PlayerKind Player)
{
    public bool IsWon { get; set; }
    public int Moves { get; set; }
    public int MovesLeft { get; set; }
    /// <summary>On the level's clock.</summary>
    public int Seconds { get; set; }
    /// <summary>When the goals were met: all that a player is sure of who skips the show after a win.</summary>
    public int ScoreAtGoal { get; set; }
    public int Score { get; set; }
    public int Stars { get; set; }
    public int Shuffles { get; set; }
    /// <summary>All the time that the player has waited for the board between moves.</summary>
    public float SettlingSeconds { get; set; }
    /// <summary>The most frames for which a finished run stood before it burned.</summary>
    public int LongestRun { get; set; }
    /// <summary>The most moves for which no root stirred.</summary>
    public int LongestJam { get; set; }
    /// <summary>From the first move to the last goal, with all thinking and waiting.</summary>
    public float Duration { get; set; }
    /// <summary>What the village got of the level's collectibles.</summary>
    public Dictionary<CollectibleKind, int> Yield { get; set; } = [];
    public string Fault { get; set; } = "";

    public override string ToString() => JsonSerializer.Serialize(this);
    public static GameOutcome? Parse(string? line) => line is ['{', .., '}'] ? JsonSerializer.Deserialize<GameOutcome>(line) : null;
}
