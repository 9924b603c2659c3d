namespace Mirelglow;

public abstract partial class GameLogicAbstract
{
    public virtual bool IsSpellNeededInLevel(SpellKind spell) => throw new NotImplementedException();
    public virtual bool CanCastNow(SpellKind spell) => throw new NotImplementedException();
    public int UsedBoostersCount => usedBoosters.Values.Sum();

    /// <summary>Counts and reports a booster.</summary>
    /// <param name="fromTemp">It was one of those given for this level.</param>
    public virtual void OnBoosterUsed(SpellKind booster, bool fromTemp) => throw new NotImplementedException();

    /// <summary>Runs the callback once after so many seconds of game time.</summary>
    public void Invoke(Action callback, float delay) => CallLater(callback, delay);

    public virtual void Lose(LostCondition lostCondition, Action? afterLoseAction) => throw new NotImplementedException();
    public virtual void Win() => throw new NotImplementedException();
}
