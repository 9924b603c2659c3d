namespace Mirelglow;

/// <summary>What all lists of quests are made of.</summary>
static class QuestLines
{
    public static string TitleKey(EQuestType quest) => "QuestTitle_" + EnumText.Name(quest);
    public static string DescriptionKey(EQuestType quest) => "QuestDescription_" + EnumText.Name(quest);

    /// <summary>Those that run, without the hidden ones.</summary>
    public static List<(QuestConfig Config, QuestProgress Progress)> Listed() =>
    [
        .. from progress in The.questManager.GetAllQuestProgresses()?.Values.AsEnumerable() ?? []
           let config = progress.GetConfig()
           where config is { visible: true }
           select (config, progress),
    ];

    /// <summary>A new line for each condition that has one.</summary>
    public static IEnumerable<(int Index, SceneObject Line)> Conditions(QuestConfig config, QuestProgress? progress)
    {
        for (int i = 0; i < config.conditions.Length; i++)
            if (config.conditions[i].GetView(i, config.conditions[i], progress?.conditions.ElementAtOrDefault(i)) is { } line)
                yield return (i, line);
    }

    /// <summary>A new line for each result that is a reward.</summary>
    public static List<SceneObject> Rewards(QuestConfig config) =>
        [.. (config.results ?? []).Select(static result => result.GetView()).OfType<SceneObject>()];

    public static void Clear(SceneObject list)
    {
        for (int i = list.Children.Count - 1; i >= 0; i--)
        {
            // Out of the list first: it is laid out before the frame ends.
            var line = list.Children[i];
            line.MoveToRoot();
            Entity.Destroy(line);
        }
    }
}
