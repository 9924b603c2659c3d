namespace Mirelglow;

public enum QuestInfoKind
{
    None = 0,
    QuestInfo = 1,
    QuestInfoCondition = 2,
    QuestInfoReward = 3,
    QuestInfoHeader = 4,
    QuestInfoHeaderReward = 5,
    QuestRewardList = 6,
    QuestInfoConfirm = 7,
}

/// <summary>The village's templates and pictures. Lists of quests are made of its lines.</summary>
public sealed partial class GamePrefabsCitybuilder : Component
{
    /// <summary>None outside the scenes of the story.</summary>
    public static GamePrefabsCitybuilder? instance => Current<GamePrefabsCitybuilder>.Value;

    protected override void OnAttached() => Current<GamePrefabsCitybuilder>.Value = this;
}
