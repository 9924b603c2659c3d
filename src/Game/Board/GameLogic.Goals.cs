/*
 * Holds what the level asks for and how much of it is on the board. Totals come from three kinds
 * of source: counters that others set through properties, the live list of chocolate, and the last
 * changeling count. Goal changes reach the screen through UpdateGoal, which only asks the GUI to
 * sync.
 */
namespace Mirelglow;

public partial class GameLogic
{
    [NotStored] public List<WinTargetInternal> winTargets = [];
    /// <summary>What the level's own goal wants; the records count down.</summary>
    [NotStored] public List<ItemCount> targetPieces = [];
    /// <summary>What the view of a high level follows.</summary>
    [NotStored] public List<ItemKind> follows = [];
    [NotStored] public Dictionary<CollectibleKind, int> collectiblesOldCount = [];
    [NotStored] public Dictionary<ColorKind, int> collectedColorStats = [];

    /// <summary>The goal that can't be reached any more, for the popup that tells.</summary>
    [NotStored] public int lostHarvestNeeded, lostHarvestLeft;
    /// <summary>
    /// Tells with lostHarvestColor which goal the two numbers above belong to, so all four have to
    /// be set together.
    /// </summary>
    [NotStored] public ItemKind lostHarvestKind;
    [NotStored] public ColorKind lostHarvestColor;

    /// <summary>
    /// Plain counters behind the properties below. The setters neither check nor clamp, so whoever
    /// adds or removes such a piece has to keep the number right.
    /// </summary>
    int totalNoOfJellies, totalNoOfCreme, totalNoOfMovingJellies, totalNoOfCakes;

    public int TotalNoOfJellies { get => totalNoOfJellies; set => totalNoOfJellies = value; }
    public int TotalNoOfCreme { get => totalNoOfCreme; set => totalNoOfCreme = value; }
    public int TotalNoOfMovingJellies { get => totalNoOfMovingJellies; set => totalNoOfMovingJellies = value; }
    public int TotalNoOfCakes { get => totalNoOfCakes; set => totalNoOfCakes = value; }
    /// <summary>
    /// Counted from the live instances at each read, so there is nothing to set or reset.
    /// </summary>
    public int TotalNoOfChocolate => Chocolate.Instances.Count;
    public int TotalNoOfChangelings => lastNumberOfChangeling;

    void PrepareWinTargets() => throw new NotImplementedException();
    void PrepareCollectibles() => throw new NotImplementedException();
    /// <summary>
    /// A kind that was not recorded gives 0 and is not added to the dictionary.
    /// </summary>
    public override int GetCollectiblesOld(CollectibleKind kind) => collectiblesOldCount.GetValueOrDefault(kind);
    public List<ColorKind> GetCollectibleColorKinds() => throw new NotImplementedException();
    public bool IsCandyInTarget(CandyObject candy) => throw new NotImplementedException();
    public void OnDestroyCandy(CandyObject candy) => throw new NotImplementedException();
    public void OnCreateCandy(CandyObject candy) => throw new NotImplementedException();
    /// <summary>
    /// Changes no goal itself: update the counts first, then call this.
    /// </summary>
    public void UpdateGoal() => GameGui.Sync();
    public void CheckTargetPieces() => throw new NotImplementedException();
    public virtual bool IsWin() => throw new NotImplementedException();
}
