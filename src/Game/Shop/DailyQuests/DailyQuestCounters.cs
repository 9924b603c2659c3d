namespace Mirelglow;

/// <summary>Counts events of the board for the daily quests of one name.</summary>
public abstract class DailyQuestCounter(string questType) : GameEventHandler
{
    public readonly string questType = questType;

    protected abstract int Count(GameEvent? e);

    public override void Handle(GameEvent? e)
    {
        if (Count(e) is not 0 and var amount) DailyQuestHandler.IncrementDailyQuestProgress(questType, amount);
    }
}

/// <summary>Destroyed pieces. A colour or kind of None stands for any.</summary>
public sealed class DailyQuestCandyDestroyedHandler(ColorKind color, ItemKind type, string questType) : DailyQuestCounter(questType)
{
    public readonly ColorKind color = color;
    public readonly ItemKind type = type;

    protected override int Count(GameEvent? e) =>
        e is GameEventCandyDestroyed candy && (color == ColorKind.None || color == candy.color)
            && (type == ItemKind.None || type == candy.type) ? 1 : 0;
}

/// <summary>Every event that it hears.</summary>
public sealed class DailyQuestGenericHandler(string questType) : DailyQuestCounter(questType)
{
    protected override int Count(GameEvent? e) => 1;
}

/// <summary>Levels won with at least so many moves to spare.</summary>
public sealed class DailyQuestMovesLeftHandler(string questType, int limit) : DailyQuestCounter(questType)
{
    protected override int Count(GameEvent? e) => e is GameEventLevelFinished level && level.GetMovesLeft() >= limit ? 1 : 0;
}

public sealed class DailyQuestScoreHandler(string questType) : DailyQuestCounter(questType)
{
    protected override int Count(GameEvent? e) => e is GameEventScoreEarned earned ? earned.points : 0;
}
