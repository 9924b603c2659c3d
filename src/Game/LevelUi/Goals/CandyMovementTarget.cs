/*
 * Adds arriving pieces to a running total and rewrites the counter label, if there is one, each
 * time.
 */
namespace Mirelglow;

/// <summary>Counts the pieces that have arrived.</summary>
public sealed class CandyMovementTarget : Component
{
    public ItemKind itemKind;
    public ColorKind colorKind;
    public LabelWidget? counter;
    [NotStored] public int collected;

    public void IncCollected(int count)
    {
        collected += count;
        counter?.Text = $"{collected}";
    }
}
