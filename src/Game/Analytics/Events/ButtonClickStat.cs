namespace Mirelglow;

/// <summary>A button was pressed. Sent with the next event that goes out.</summary>
public sealed class ButtonClickStat : GameStat
{
    [Json] public string? name;
    /// <summary>The names from the root down to the button.</summary>
    [Json] public string? path;
    [Json] public bool canClick;

    public static void CollectButtonClick(string name, SceneObject button, bool canClick)
    {
        if (The.setup.CheckAnalyticsKindEnabled(EStatisticEvent.ButtonClick))
            StatisticCollector.Add(new ButtonClickStat { name = name, path = PathOf(button), canClick = canClick });
    }

    static string PathOf(SceneObject part) => part.Parent is { } parent ? $"{PathOf(parent)}/{part.Name}" : part.Name;

    public override List<StatisticParameter>? GetParameters() => null;
}
