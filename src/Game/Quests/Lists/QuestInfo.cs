/*
 * Fills one shared table with the condition lines of a quest and writes its title, the count of
 * conditions done and its description. SetData only adds lines, so whoever shows a new set clears
 * the table first. The newest lines are also kept in the host's state, where the static
 * conditionList finds them.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A quest with all its conditions.</summary>
public sealed class QuestInfo : Component
{
    sealed class Latest : IForgets
    {
        public List<SceneObject> Lines = [];

        public void ForgetDestroyed() => Lines.RemoveAll(static line => line.IsDestroyed);
    }

    public LabelWidget? header, description;
    public required Table conditions;

    /// <summary>The lines that were made last, for a guided step to point at.</summary>
    public static List<SceneObject> conditionList => Host.Current.State<Latest>().Lines;

    public void SetData(QuestConfig config, QuestProgress progress)
    {
        // A quest without conditions leaves the earlier lines in place. When several quests are
        // set in turn, the list ends with those of the last that has conditions.
        if (config.conditions.Length > 0) Host.Current.State<Latest>().Lines = [];
        foreach (var (index, line) in QuestLines.Conditions(config, progress))
        {
            line.SetParent(conditions.Owner, keepWorld: false);
            line.Name = $"Condition{index}";
            line.LocalScale = Vector3.One;
            line.LocalPosition = Vector3.Zero;
            conditionList.Add(line);
        }
        var shown = config.conditions.Index().Where(static entry => entry.Item.Visible).ToList();
        // The index was taken before hidden conditions were filtered out, so it still fits the
        // progress: if only condition 1 of 0 to 2 is hidden, the second one shown reads entry 2.
        int done = shown.Count(entry =>
            entry.Item.GetCurrentState(progress.conditions.ElementAtOrDefault(entry.Index)) != QuestConditionState.Active);
        header?.Text = $"{Localization.Get(QuestLines.TitleKey(config.questType))} ({done}/{shown.Count})";
        description?.Text = CitybuilderInterface.GetText(QuestLines.DescriptionKey(config.questType));
        conditions.Reposition();
    }
}
