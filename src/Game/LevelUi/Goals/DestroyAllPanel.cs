namespace Mirelglow;

/// <summary>A goal that wants all of one blocker gone. The board knows how many are left; before play the level does.</summary>
public abstract class DestroyAllPanel : TargetItem
{
    /// <summary>Tells in words how many are left.</summary>
    public LabelWidget? leftLabel;

    protected abstract ItemKind Kind { get; }
    [TextKey] protected abstract string LeftKey { get; }
    protected virtual string SpriteNameOfKind => GameLogic.GetSprite(Kind, GetCurrentCampaign(), ColorKind.None);

    protected abstract int OnBoard(GameLogic board);
    protected abstract int InLevel(LevelConfig level);

    protected int Left =>
        The.gameLogic is { gameStarted: true } board ? OnBoard(board)
            : currentLevelMain is { } level ? InLevel(level) : 0;

    public override void SetNewCount()
    {
        newCount = Left;
        if (GetVirtualItemCount() is { } record) record.Count = newCount;
    }

    public override ItemCount? GetVirtualItemCount()
    {
        if (virtualItemCount != null) return virtualItemCount;
        SetSprite(SpriteNameOfKind);
        return virtualItemCount = new ItemCount { ItemKind = Kind, Count = 0 };
    }

    public override void SyncLabels()
    {
        var color = ColorOf(currentCount >= 1);
        if (leftLabel != null)
        {
            leftLabel.Text = Localization.Format(LeftKey, currentCount);
            leftLabel.Color = color;
        }
        if (count != null) (count.Text, count.Color) = ($"{currentCount}", color);
    }
}

public sealed class DestroyAllJellyPanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.Jelly;
    protected override string LeftKey => "GlassLeft";
    protected override string SpriteNameOfKind => GameLogic.GetSpriteCell(GetTargetJellyCellKind(), GetCurrentCampaign(), ColorKind.None);
    protected override int OnBoard(GameLogic board) => board.TotalNoOfJellies;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfJellies();

    public CellKind GetTargetJellyCellKind() => CellKind.Jelly1;
    public int GetTotalNoOfJellies() => Left;
}

public sealed class DestroyAllChocolatePanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.Chocolate;
    protected override string LeftKey => "ChockolateLeft";
    protected override int OnBoard(GameLogic board) => board.TotalNoOfChocolate;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfChocolate();

    public int GetTotalNoOfChocolate() => Left;
}

public sealed class DestroyAllMovingJellyPanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.MovingJelly;
    protected override string LeftKey => "TargetsLeft";
    protected override string SpriteNameOfKind => GameLogic.GetSpriteCell(CellKind.MovingJelly, GetCurrentCampaign(), ColorKind.None);
    protected override int OnBoard(GameLogic board) => board.TotalNoOfMovingJellies;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfMovingJellies();

    public int GetTotalNoOfMovingJellies() => Left;
}

public sealed class DestroyAllCakeCandyPanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.Cake;
    protected override string LeftKey => "PyramidsLeft";
    protected override int OnBoard(GameLogic board) => board.TotalNoOfCakes;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfCakes();

    public int GetTotalNoOfPyramids() => Left;
}

public sealed class DestroyAllCremePanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.Creme1;
    protected override string LeftKey => "TargetsLeft";
    protected override int OnBoard(GameLogic board) => board.TotalNoOfCreme;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfCreme();

    public int GetTotalNoOfCream() => Left;
}

public sealed class DestroyAllChangelingPanel : DestroyAllPanel
{
    protected override ItemKind Kind => ItemKind.AnyChangeling;
    protected override string LeftKey => "TargetsLeft";
    protected override int OnBoard(GameLogic board) => board.TotalNoOfChangelings;
    protected override int InLevel(LevelConfig level) => level.GetTotalNoOfChangelings();

    public int GetTotalNoOfChangelings() => Left;
}
