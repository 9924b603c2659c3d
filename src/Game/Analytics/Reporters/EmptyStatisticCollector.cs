namespace Mirelglow;

/// <summary>For the kinds of statistics that have no reporter.</summary>
public sealed class EmptyStatisticCollector : AbstractStatisticReporter
{
    public override void Write(GameUpdate update) { }
}
