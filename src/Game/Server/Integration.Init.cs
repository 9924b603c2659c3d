namespace Mirelglow;

public sealed partial class Integration
{
    sealed class Start
    {
        public bool HasBegun;
    }

    /// <summary>Every scene calls this. The first call brings up what the whole run needs.</summary>
    public static void Init()
    {
        var start = Host.Current.State<Start>();
        if (start.HasBegun) return;
        start.HasBegun = true;
        Log.Info("Integration.Init started");
        The.config.UpdateProjectSettings();
        StatisticCollector.Init();
        Wealth.Init();
        Wealth.CheckAndGiveLives();
    }
}
