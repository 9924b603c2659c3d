using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Rearranges the pieces until there is a move. How they get to their new squares is up to the kinds of it.</summary>
public abstract class ShuffleStrategy : Component
{
    /// <summary>The pieces have arrived.</summary>
    [NotStored] public bool shuffleFinished;

    public abstract IEnumerator StartShuffleAnimationBefore(Dictionary<CandyObject, Vector3> positionsInitial, List<CandyObject> piecesToBeShuffled,
        List<Cell> cellsToBeFilled, int shuffleTimes, bool somethingToSwap, int suffleCount);
    public abstract IEnumerator StartShuffleAnimationAfter(Dictionary<CandyObject, Vector3> positionsInitial, List<CandyObject> piecesToBeShuffled,
        List<Cell> cellsToBeFilled, int shuffleTimes, bool somethingToSwap, int suffleCount);
    /// <summary>Attempts at most.</summary>
    public abstract int GetShuffleLimit(ShuffleReason reason);
    public virtual bool ShouldBestHintBeForced() => throw new NotImplementedException();
    public virtual IEnumerator AnimationBeforeShuffling(ShuffleReason reason) => throw new NotImplementedException();
    public virtual void AnimateBoosterButton(ShuffleReason reason) { }
    public virtual void OnShuffleBegin() => shuffleFinished = false;
    public virtual void OnShuffleFinished() { }

    public IEnumerator ShuffleCoroutine(ShuffleReason reason, int changeColors) => throw new NotImplementedException();
}
