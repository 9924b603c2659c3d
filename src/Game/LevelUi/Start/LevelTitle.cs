namespace Mirelglow;

/// <summary>What ribbons call a level.</summary>
static class LevelTitle
{
    public static string Of(LevelConfigAbstract level) => level.levelParameters?.levelType == LevelType.BonusLevel
        ? Localization.Get("PopupBonusLevelTitle")
        : Localization.Format("LevelName", level.levelParameters?.indexTotal ?? 0);
}
