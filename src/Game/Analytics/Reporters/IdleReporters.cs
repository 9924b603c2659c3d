namespace Mirelglow;

/// <summary>For the kinds of statistics that have no reporter.</summary>
public sealed class EmptyStatisticCollector : AbstractStatisticReporter
{
    public override void Write(GameUpdate update) { }
}

/// <summary>Its service never gets ready, so the collector makes none.</summary>
public sealed class DeltaDNAReporter : AbstractStatisticReporter
{
    public override void Write(GameUpdate update) => Log.Error("Delta DNA not yet ready, provide userid first");
}
