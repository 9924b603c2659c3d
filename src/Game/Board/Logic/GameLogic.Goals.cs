namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>The level's own goal, then the others. Their records count down.</summary>
    [NotStored] public List<WinTargetInternal> winTargets = [];
    /// <summary>What the view of a high level follows.</summary>
    [NotStored] public List<ItemKind> follows = [];

    /// <summary>The goal that can't be reached any more, for the popup that tells.</summary>
    [NotStored] public int lostHarvestNeeded, lostHarvestLeft;
    [NotStored] public ItemKind lostHarvestKind;
    [NotStored] public ColorKind lostHarvestColor;

    // The pieces count themselves.
    [NotStored] public int TotalNoOfJellies, TotalNoOfCreme, TotalNoOfMovingJellies, TotalNoOfCakes;
    public int TotalNoOfChocolate => Chocolate.Instances.Count;
    public int TotalNoOfChangelings => lastNumberOfChangeling;

    void PrepareWinTargets()
    {
        winTargets = [];
        var followed = new List<ItemKind>();
        foreach (var target in The.level!.allWinTargets)
        {
            List<ItemCount> items = [.. target.TargetPieces.OfType<ItemCount>()];
            winTargets.Add(new WinTargetInternal(items, target.WinCondition));
            if (GoalSetup.Of(target.WinCondition) is { } goal) followed.AddRange(goal.Follows(items));
            else Log.Error("WinCondition " + target.WinCondition);
        }
        follows = The.level.followCustom.Count > 0 ? The.level.followCustom : [.. followed.Distinct()];
    }

    public bool IsCandyInTarget(CandyObject candy) => winTargets.Exists(target => target.targetPieces.Exists(candy.Fit));

    /// <summary>Once for each piece that is destroyed.</summary>
    public void OnDestroyCandy(CandyObject candy)
    {
        if (hint.Contains(candy))
        {
            CancelHint();
            ResetHintTimer();
        }
        foreach (var target in winTargets)
            if (target.winCondition.HasTargetItems())
                foreach (var item in target.targetPieces)
                {
                    if (!candy.Fit(item)) continue;
                    item.Count += target.winCondition == WinCondition.ShowTargetItems ? 1 : -1;
                    UpdateGoal();
                }
        changelingPieces.Remove(candy);
        CheckTargetPieces();
        CountCollected(candy);
    }

    /// <summary>Once for each piece that comes onto the board.</summary>
    public void OnCreateCandy(CandyObject candy) => CountShown(candy, -1);

    /// <summary>The piece was only tried and nobody has seen it.</summary>
    public void ForgetCreated(CandyObject candy) => CountShown(candy, 1);

    void CountShown(CandyObject candy, int change)
    {
        foreach (var target in winTargets)
            if (target.winCondition == WinCondition.ShowTargetItems)
                foreach (var item in target.targetPieces)
                {
                    if (!candy.Fit(item)) continue;
                    item.Count += change;
                    Log.Info("Left " + item);
                    UpdateGoal();
                }
    }

    public void UpdateGoal() => GameGui.Sync();

    /// <summary>Loses the level when the pieces that a goal wants can't come any more.</summary>
    public void CheckTargetPieces()
    {
        if (gameEnded) return;
        foreach (var target in winTargets)
        {
            if (target.winCondition is not (WinCondition.DestroyTargetItems or WinCondition.CollectTargetItems)) continue;
            if (target.targetPieces.Find(IsOutOfReach) is not { } item) continue;
            lostHarvestNeeded = item.Count;
            lostHarvestLeft = CountReachable(item);
            lostHarvestKind = item.ItemKind;
            lostHarvestColor = item.Color;
            Log.Warning($"It is not possible reach target {item.Count}x{EnumText.Name(item.ItemKind)}/{EnumText.Name(item.Color)}. "
                + $"Left only {lostHarvestLeft}");
            Lose(LostCondition.NoPossibleHarvest, The.scenesLogic.Replay);
            return;
        }
    }

    bool IsOutOfReach(ItemCount item) => item.Count >= 1 && !IsMadeInPlay(item, The.level!) && CountReachable(item) < item.Count;

    /// <summary>It can't run out: chocolate grows, and refill and matches bring the others in every colour of the level.</summary>
    public static bool IsMadeInPlay(ItemCount item, LevelConfig level) =>
        item.ItemKind is ItemKind.Mega or ItemKind.Chocolate
        || item.ItemKind is ItemKind.Normal or ItemKind.LineCandy or ItemKind.Wrapped or ItemKind.LineHorizontal or ItemKind.LineVertical
        && ((int)item.Color <= level.numberOfColours
            || level.ItemGenerator.Exists(generator => generator is { ItemKind: ItemKind.Normal } && generator.ColorKind == item.Color));

    int CountReachable(ItemCount item)
    {
        int count = 0;
        foreach (var generator in The.level!.ItemGenerator)
            if (generator != null && Fit(generator, item)) count += generator.Count;
        foreach (var cell in cells)
            if (cell.OwnCandy is { } candy && candy.CanFit(item)) count++;
        return count;
    }
}
