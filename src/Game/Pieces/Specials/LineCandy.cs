namespace Mirelglow;

/// <summary>Sweeps its row or column.</summary>
public partial class LineCandy : ColorCandy
{
    [NotStored] public LineCandyOrientation orientation;
    /// <summary>Seconds that a wave needs for its whole way, which is longer than any board.</summary>
    public float speedVertical = 8, speedHorizontal = 8;

    public void ManualStart(Cell cell, ColorKind color, LineCandyOrientation orientation1, bool silent)
    {
        orientation = orientation1;
        ManualStart(cell, color);
        if (!silent) ShowBirth(GamePrefabs.instance?.specialCreation, SoundFxManager.instance?.spawnLine);
    }

    public override ItemKind GetKind() => ItemKind.LineCandy;
    public override ItemKind GetPreciseKind() => IsHorizontal ? ItemKind.LineHorizontal : ItemKind.LineVertical;
    public override bool Fit(ItemCount target) => base.Fit(target) || FitAs(GetPreciseKind(), target);
    public override bool CanExplodeInternal() => true;
    public override int GetEstimatedScore() => 100;
    public override int GetScore() => (IsHorizontal ? The.level!.numberOfColumns : The.level!.numberOfRows) * ScoresSetup.normalCandyKill;

    bool IsHorizontal => orientation == LineCandyOrientation.Horizontal;

    public override bool CanCombo(CandyObject b, bool checkReady) => b is LineCandy or WrappedCandy || base.CanCombo(b, checkReady);

    public override bool ActivateOnSwapPrivate(CandyObject b)
    {
        int comboId = Logic.GenerateComboId();
        if (b is LineCandy) StartRoutine(BurnCross(b, comboId));
        else if (b is WrappedCandy) StartBurnWrapped(b, Cell!, comboId);
        else return false;
        return true;
    }

    /// <param name="origin">Where the three rows and columns cross.</param>
    public void StartBurnWrapped(CandyObject b, Cell origin, int comboId) => StartRoutine(BurnWrapped(b, origin, comboId));
}
