namespace Mirelglow;

/// <summary>One of today's quests as the server keeps it.</summary>
public sealed class PlayerDailyQuest : IRecord
{
    [Json] public int questId;
    [Json] public string? questType, gameId, reward;
    [Json] public int progress;

    public override string ToString() =>
        $"Player daily quest:\nQuestId: {questId}\nQuestType: {questType}\nReward: {reward}\nProgress: {progress}";
}
