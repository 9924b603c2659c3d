namespace Mirelglow;

/// <summary>Counts the destroyed candies of one colour. Not built yet: its form for the win popup, with a replay's share, rewards and flight.</summary>
public sealed class ResourceListenerIngame : Component
{
    public ColorKind kind;
    public LabelWidget? countLabel;
    public bool showWithPlus;
    /// <summary>The count that was shown last.</summary>
    [NotStored] public int startCount;

    public void Sync(bool allowGhostAnimation)
    {
        int count = The.gameLogic?.collectedColorStats.GetValueOrDefault(kind) ?? 0;
        if (countLabel != null) countLabel.Text = showWithPlus ? $"+ {count}" : $"{count}";
        if (allowGhostAnimation && count > startCount) UIUtils.AnimateGhost(Owner, 2, 0.5f);
        startCount = count;
    }
}
