/*
 * Holds the saved side of quest conditions: a state and, for some kinds, an amount or two nested
 * records. A condition makes its record in CreateProgressInstance, usually as Active, and later
 * recognises it by class in IsCompatibleWithProgress. Subclasses with empty bodies therefore still
 * matter, because their type is what tells one kind from another. The parameterless constructors
 * start at None instead of Active.
 */
namespace Mirelglow;

/// <summary>The state of a quest and of each of its conditions.</summary>
public enum QuestConditionState { None = 0, Active = 1, Finished = 2, FinishedAndResulted = 3 }

/// <summary>What one condition has reached. The class tells the kind of condition, and the save keeps its name.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class QuestConditionProgress : IRecord
{
    [Json] public QuestConditionState state;

    protected QuestConditionProgress(QuestConditionState state) => this.state = state;

    public QuestConditionState GetState() => state;
    /// <summary>
    /// Only writes the field and tells nobody; code that must announce a change goes through the
    /// condition's StateChanged.
    /// </summary>
    public void SetState(QuestConditionState newState) => state = newState;

    /// <summary>Called by the chapter scripts for every running quest after a save was loaded.</summary>
    public virtual void Init() { }

    public override string ToString() => "UnknownCondition";
}

public class QuestConditionProgressSimple(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressSimple() : this(QuestConditionState.None) { }
}

/// <summary>
/// Kept apart from QuestConditionProgressLevelDone because QuestConditionLevelFinishRandom accepts
/// only this class, while QuestConditionLevel accepts only the other.
/// </summary>
public sealed class QuestConditionProgressLevelFinish(QuestConditionState state) : QuestConditionProgressSimple(state)
{
    public QuestConditionProgressLevelFinish() : this(QuestConditionState.None) { }
}

/// <summary>
/// Joins two records, each with a state of its own beside the state of the pair. Setting one of the
/// three leaves the others as they are.
/// </summary>
public sealed class QuestConditionProgressAnd : QuestConditionProgress
{
    [Json] public QuestConditionProgress? progress1, progress2;

    public QuestConditionProgressAnd() : base(QuestConditionState.None) { }

    public QuestConditionProgressAnd(QuestConditionProgress? progress1, QuestConditionProgress? progress2)
        : base(QuestConditionState.Active)
    {
        this.progress1 = progress1;
        this.progress2 = progress2;
    }

    /// <summary>
    /// Null prints as nothing: a gather record and a null give "And[UnknownCondition;]", since the
    /// simple records keep the base text.
    /// </summary>
    public override string ToString() => $"And[{progress1};{progress2}]";
}

public sealed class QuestConditionProgressBuildingState(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressBuildingState() : this(QuestConditionState.None) { }
}

public abstract class QuestConditionProgressIncremental(QuestConditionState state) : QuestConditionProgress(state)
{
    [Json] public int amount;

    /// <summary>
    /// Adds without a limit, so a negative delta lowers the amount.
    /// </summary>
    public void AddAmount(int delta) => amount += delta;
}

/// <summary>
/// QuestConditionResourceGather judges by the count the player holds now and doesn't read the
/// inherited amount.
/// </summary>
public sealed class QuestConditionProgressResourceGather(QuestConditionState state) : QuestConditionProgressIncremental(state)
{
    public QuestConditionProgressResourceGather() : this(QuestConditionState.None) { }
}

public sealed class QuestConditionProgressLevelDone(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressLevelDone() : this(QuestConditionState.None) { }
}

public sealed class QuestConditionProgressProduce(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressProduce() : this(QuestConditionState.None) { }
}

public sealed class QuestConditionProgressQuestDone(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressQuestDone() : this(QuestConditionState.None) { }
}

public sealed class QuestConditionProgressSlotUsed(QuestConditionState state) : QuestConditionProgress(state)
{
    public QuestConditionProgressSlotUsed() : this(QuestConditionState.None) { }
}
