namespace Mirelglow;

/// <summary>The map's way to the daily quests. Not built yet.</summary>
public sealed class DailyQuestPopupButton : Component;
