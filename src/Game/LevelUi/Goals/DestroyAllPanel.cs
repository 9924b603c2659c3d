/*
 * Shows how much of one thing is left for a goal that ends at zero. TargetItem.Sync drives it:
 * SetNewCount fetches the count, CheckCount compares it with the last one, and SyncLabels writes
 * it. The counts come from the goal's row in GoalSetup, which each subclass picks in its
 * constructor; some also replace the text key or the sprite.
 */
namespace Mirelglow;

/// <summary>A goal that wants all of something gone. The board knows how many are left; before play the level does.</summary>
public class DestroyAllPanel : TargetItem
{
    public WinCondition goal;
    /// <summary>Tells in words how many are left.</summary>
    public LabelWidget? leftLabel;

    /// <summary>
    /// The goal needs a row in GoalSetup: with None this throws.
    /// </summary>
    ItemKind Kind => GoalSetup.Of(goal)!.Piece;
    [TextKey] protected virtual string LeftKey => "TargetsLeft";
    protected virtual string SpriteNameOfKind => GameLogic.GetSprite(Kind, GetCurrentCampaign(), ColorKind.None);

    /// <summary>
    /// With neither a started game nor a LevelConfig this is 0, which the panel shows as a goal
    /// that is met.
    /// </summary>
    protected int Left =>
        The.gameLogic is { gameStarted: true } board ? GoalSetup.Of(goal)!.Left(board)
            : currentLevelMain is { } level ? GoalSetup.Of(goal)!.InLevel(level) : 0;

    public override void SetNewCount()
    {
        newCount = Left;
        // A child item holds this same record as its itemCount, so this write is how it learns the
        // new count when Sync reaches it.
        if (GetVirtualItemCount() is { } record) record.Count = newCount;
    }

    public override ItemCount? GetVirtualItemCount()
    {
        // Made once and then kept, because the child counts from this very object. The sprite is
        // chosen at that moment too, so SetLevel has to come before the first Sync.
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
    public DestroyAllJellyPanel() => goal = WinCondition.DestroyAllJelly;
    protected override string LeftKey => "GlassLeft";
    protected override string SpriteNameOfKind => GameLogic.GetSpriteCell(GetTargetJellyCellKind(), GetCurrentCampaign(), ColorKind.None);

    public CellKind GetTargetJellyCellKind() => CellKind.Jelly1;
    public int GetTotalNoOfJellies() => Left;
}

public sealed class DestroyAllChocolatePanel : DestroyAllPanel
{
    public DestroyAllChocolatePanel() => goal = WinCondition.DestroyAllChocolate;
    protected override string LeftKey => "ChockolateLeft";

    public int GetTotalNoOfChocolate() => Left;
}

public sealed class DestroyAllMovingJellyPanel : DestroyAllPanel
{
    public DestroyAllMovingJellyPanel() => goal = WinCondition.DestroyAllMovingJelly;
    protected override string SpriteNameOfKind => GameLogic.GetSpriteCell(CellKind.MovingJelly, GetCurrentCampaign(), ColorKind.None);

    public int GetTotalNoOfMovingJellies() => Left;
}

public sealed class DestroyAllCakeCandyPanel : DestroyAllPanel
{
    public DestroyAllCakeCandyPanel() => goal = WinCondition.DestroyAllCakeCandy;
    protected override string LeftKey => "PyramidsLeft";

    public int GetTotalNoOfPyramids() => Left;
}

public sealed class DestroyAllCremePanel : DestroyAllPanel
{
    public DestroyAllCremePanel() => goal = WinCondition.DestroyAllCreme;
    public int GetTotalNoOfCream() => Left;
}

public sealed class DestroyAllChangelingPanel : DestroyAllPanel
{
    /// <summary>
    /// The number is only for show: this goal's row decides the win by WinByDestroyAllChangeling,
    /// not by a count below 1.
    /// </summary>
    public DestroyAllChangelingPanel() => goal = WinCondition.DestroyAllChangeling;
    public int GetTotalNoOfChangelings() => Left;
}
