namespace Mirelglow;

/// <summary>Its service never gets ready, so the collector makes none.</summary>
public sealed class DeltaDNAReporter : AbstractStatisticReporter
{
    public override void Write(GameUpdate update) => Log.Error("Delta DNA not yet ready, provide userid first");
}
