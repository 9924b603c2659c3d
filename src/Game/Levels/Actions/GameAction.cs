namespace Mirelglow;

public enum GameActionResult { Ok = 0, Error = 1, ErrorContext = 2 }

/// <summary>Something that happens when a level is won.</summary>
[Tagged, DecodedBy<AutoJsonDecoderGameActions>]
public abstract class GameAction : AssetObject, IRecord
{
    [Json("name")] public override string Name { get; set; } = "";

    /// <param name="context">Under "level" the won level.</param>
    public virtual GameActionResult Perform(Dictionary<string, object?>? context) => GameActionResult.Ok;

    /// <summary>A context of names and values in turn.</summary>
    public static Dictionary<string, object?>? Hash(params ReadOnlySpan<object?> pairs)
    {
        if (pairs.Length % 2 != 0)
        {
            Log.Error("GameAction.Hash: Hash requires an even number of arguments.");
            return null;
        }
        var table = new Dictionary<string, object?>(pairs.Length / 2);
        for (int i = 0; i < pairs.Length; i += 2)
            table.Add((string)pairs[i]!, pairs[i + 1]);
        return table;
    }

    /// <summary>The value under this name: the default when the name is missing, none when it is something else.</summary>
    public static T? GetKey<T>(Dictionary<string, object?>? table, string key, T? missing = null) where T : class =>
        table != null && table.TryGetValue(key, out object? value) ? value as T : missing;
}

public sealed class AutoJsonDecoderGameActions() : RecordDecoder(
    typeof(GameActionList), typeof(GameActionReward), typeof(GameActionLevelOnComplete), typeof(GameActionBlueprint));
