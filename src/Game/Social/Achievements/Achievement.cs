namespace Mirelglow;

public enum AchievementState { None = 0, InProgress = 1, Completed = 2 }

/// <summary>How far the player is with one achievement. The class tells its kind, and the save keeps its name.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class Achievement : IRecord, IGameHander
{
    [Json] public string? id;
    [Json] public AchievementState state;

    protected Achievement() { }
    protected Achievement(string id) => this.id = id;

    protected abstract GameEventKind ListensTo { get; }

    public abstract void Handle(GameEvent? e);

    /// <summary>It hears each event once, however often this is called.</summary>
    public void Activate()
    {
        Deactivate();
        The.gameEventManager.InstallEventHandler(ListensTo, this);
    }

    public void Deactivate() => The.gameEventManager.RemoveEventHandler(ListensTo, this);

    /// <summary>One that shares nothing with this.</summary>
    public virtual Achievement Copy() => (Achievement)MemberwiseClone();

    public void SetCompleted() => AchievementsManager.Complete(id ?? "");
}

/// <summary>Done by one event.</summary>
public abstract class SimpleAchievement : Achievement
{
    protected SimpleAchievement() { }
    protected SimpleAchievement(string id) : base(id) { }

    public override void Handle(GameEvent? e) => SetCompleted();
}

/// <summary>Done when a count reaches its target.</summary>
public abstract class IncrementalAchievement : Achievement
{
    [Json] public int requiredAmount, currentAmount;

    protected IncrementalAchievement() { }
    protected IncrementalAchievement(string id, int requiredAmount) : base(id) => this.requiredAmount = requiredAmount;

    public bool IsCompleted => currentAmount >= requiredAmount;

    public void Add(int amount)
    {
        currentAmount += amount;
        if (IsCompleted) SetCompleted();
    }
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

    public void Mark(string step)
    {
        if (!HasStep(step))
        {
            Log.Info("Unknown step: " + step);
            return;
        }
        steps![step] = true;
        if (IsCompleted()) SetCompleted();
    }

    public override Achievement Copy()
    {
        var copy = (CheckListAchievement)base.Copy();
        if (steps != null) copy.steps = new(steps);
        return copy;
    }
}

/// <summary>Done when enough of the steps are marked.</summary>
public abstract class CheckListLimitedAchievement : CheckListAchievement
{
    [Json] public int amount;

    protected CheckListLimitedAchievement() { }
    protected CheckListLimitedAchievement(string id, IEnumerable<string> steps, int amount) : base(id, steps) => this.amount = amount;

    public override bool IsCompleted() => steps?.Values.Count(marked => marked) >= amount;
}
