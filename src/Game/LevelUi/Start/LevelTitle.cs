namespace Mirelglow;

/// <summary>What ribbons call a level.</summary>
static class LevelTitle
{
    const int LongestName = 22;

    /// <param name="key">Of the words round a level's number. Bonus levels and those that players have made have no number.</param>
    public static string Of(LevelConfigAbstract level, [TextKey] string key = "LevelName") =>
        ScenesLogic.IsOutsideCampaign ? OwnName(level)
        : level.levelParameters?.levelType == LevelType.BonusLevel ? Localization.Get("PopupBonusLevelTitle")
        : Localization.Format(key, level.levelParameters?.indexTotal ?? 0);

    static string OwnName(LevelConfigAbstract level) =>
        ForeignText.Plain(ServerTexts.Translate(level.description), LongestName) is { Length: > 0 } name
            ? name
            : Localization.Get("LevelEditorOpen");
}
