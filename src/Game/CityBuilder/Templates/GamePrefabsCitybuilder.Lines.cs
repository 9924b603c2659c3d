/*
 * Makes the lines and headers of quest lists by spawning this component's templates. For
 * conditions and headers the QuestInfoKind picks the template, Copy spawns it or logs its absence,
 * and the text goes through CitybuilderInterface.PreprocessText before it is shown. Without a
 * template the result is null.
 */
namespace Mirelglow;

// The lines of which lists of quests and of requirements are made.
public sealed partial class GamePrefabsCitybuilder
{
    public QuestInfo? prefabQuest;
    public QuestInfoCondition? prefabQuestInfo, prefabQuestCondition, prefabQuestReward, prefabQuestRewardPopupInfo;
    public QuestInfoCondition? prefabQuestHeader, prefabQuestHeaderRewards;

    /// <summary>
    /// Unlike the other lines, this one gives null without an error line when its template is
    /// missing.
    /// </summary>
    public QuestInfo? CreateQuestItem(QuestConfig config, QuestProgress progress)
    {
        var item = prefabQuest == null ? null : Spawn(prefabQuest);
        item?.SetData(config, progress);
        return item;
    }

    public SceneObject? CreateQuestInfoLine(string text, QuestInfoKind kind, bool completed) =>
        CreateQuestInfoCondition(0, "", text, null, null, kind, completed);

    /// <param name="text">A key, or the text itself.</param>
    public SceneObject? CreateQuestInfoCondition(int index, string questName, string text, string? textProgress,
        string? spriteName, QuestInfoKind kind, bool check)
    {
        // Header kinds, None and QuestInfoConfirm have no template here, so they are logged like
        // an unset field and yield null.
        var line = Copy("uiQuestCondition", kind switch
        {
            QuestInfoKind.QuestInfo => prefabQuestInfo,
            QuestInfoKind.QuestInfoCondition => prefabQuestCondition,
            QuestInfoKind.QuestInfoReward => prefabQuestReward,
            QuestInfoKind.QuestRewardList => prefabQuestRewardPopupInfo,
            _ => null,
        });
        // Text that is empty or made only of [arrow] marks becomes empty without a lookup.
        // Otherwise a known key gives its translation and other text stays whole, so "[arrow] 5"
        // keeps its mark unless it is itself a key.
        string words = text.Replace("[arrow]", "", StringComparison.Ordinal) == "" ? ""
            : Localization.Has(text) ? Localization.Get(text) : text;
        line?.Fill(index, CitybuilderInterface.PreprocessText(words)!, textProgress, spriteName, check);
        return line?.Owner;
    }

    public SceneObject? CreateQuestInfoHeader(string text, QuestInfoKind kind, bool check)
    {
        var header = Copy("uiQuestHeader", kind switch
        {
            QuestInfoKind.QuestInfoHeader => prefabQuestHeader,
            QuestInfoKind.QuestInfoHeaderReward => prefabQuestHeaderRewards,
            _ => null,
        });
        header?.uiLabel.Text = CitybuilderInterface.PreprocessText(text) ?? "";
        return header?.Owner;
    }

    static QuestInfoCondition? Copy(string name, QuestInfoCondition? template)
    {
        if (template != null) return Spawn(template);
        Logger.e(LogPrefixKind.CityBuilder, $"{nameof(GamePrefabsCitybuilder)}.{name} is null");
        return null;
    }
}
