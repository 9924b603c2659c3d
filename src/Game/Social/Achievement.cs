namespace Mirelglow;

public enum AchievementState { None = 0, InProgress = 1, Completed = 2 }

/// <summary>How far the player is with one achievement. The class tells its kind, and the save keeps its name.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class Achievement : IRecord
{
    [Json] public string? id;
    [Json] public AchievementState state;

    protected Achievement() { }
    protected Achievement(string id) => this.id = id;
}

/// <summary>Done by one event.</summary>
public abstract class SimpleAchievement : Achievement
{
    protected SimpleAchievement() { }
    protected SimpleAchievement(string id) : base(id) { }
}

/// <summary>Done when a count reaches its target.</summary>
public abstract class IncrementalAchievement : Achievement
{
    [Json] public int requiredAmount, currentAmount;

    protected IncrementalAchievement() { }
    protected IncrementalAchievement(string id, int requiredAmount) : base(id) => this.requiredAmount = requiredAmount;

    public bool IsCompleted => currentAmount >= requiredAmount;
}

/// <summary>Done when every step is marked.</summary>
public abstract class CheckListAchievement : Achievement
{
    [Json] public OrderedDictionary<string, bool>? steps;

    protected CheckListAchievement() { }

    protected CheckListAchievement(string id, IEnumerable<string> steps) : base(id) =>
        this.steps = new(steps.Select(step => KeyValuePair.Create(step, false)));

    public virtual bool IsCompleted() => steps?.Values.All(marked => marked) ?? false;
    public bool HasStep(string step) => steps?.ContainsKey(step) ?? false;
}
