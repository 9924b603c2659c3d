namespace Mirelglow;

/// <summary>
/// An amount of something that recipes, buildings and quests ask for or give. It never changes; what the player holds does.
/// </summary>
public abstract class Resource
{
    protected const string RubyIcon = RecipeIconAndAmountSet.RubyIcon;

    /// <summary>The player has so many times the amount.</summary>
    public abstract bool Fits(float times);

    /// <summary>Takes without asking <see cref="Fits"/>.</summary>
    public abstract void Consume(float times);
    public abstract void Produce(float times);

    /// <summary>Something would come of producing it, and the player has room for that.</summary>
    public virtual bool CanBeGiven(float times) => true;

    /// <summary>With picture codes; none for what is not listed to the player.</summary>
    public virtual string? GetDescription() => null;
    public virtual int GetCount() => 0;
    public virtual string GetIconName() => "";
    public override string ToString() => "Resource";
}

/// <summary>Comes in whole pieces only: a part of one is taken as a whole one, and is not given.</summary>
public abstract class ResourcePieces(int count) : Resource
{
    public readonly int count = count;

    protected abstract int Held { get; }
    protected abstract string KindName { get; }
    protected abstract void Add(int amount);

    protected int WholePieces(float times) => (int)MathF.Floor(count * times);

    public override bool Fits(float times) => WholePieces(times) != 0 && count * times <= Held;
    public override void Consume(float times) => Add(WholePieces(-times));
    public override void Produce(float times) => Add(WholePieces(times));
    public override bool CanBeGiven(float times) => WholePieces(times) > 0;

    public override string GetDescription() => count > 1 ? $" {count} [Booster{KindName}]" : $" [Booster{KindName}]";
    public override int GetCount() => count;
    public override string GetIconName() => RubyIcon;
    public override string ToString() => $"{KindName}*{count}";
}
