namespace Mirelglow;

public sealed partial class Integration
{
    sealed class Place
    {
        public Integration? Instance;
    }

    /// <summary>Every scene calls this. The first call brings up what the whole run needs.</summary>
    public static void Init()
    {
        var place = Host.Current.State<Place>();
        if (place.Instance != null) return;
        Log.Info("Integration.Init started");
        The.config.UpdateProjectSettings();
        StatisticCollector.Init();
        place.Instance = new SceneObject("IntegrationService").Add<Integration>();
        KeepAcrossScenes(place.Instance.Owner);
        ForgetPlainCredentials();
        Payments.CreatePaymentService(place.Instance.Owner);
        Wealth.Init();
        Wealth.CheckAndGiveLives();
    }

    // Old versions kept them readable for everybody.
    static void ForgetPlainCredentials()
    {
        Prefs.DeleteKey(PrefsKind.login);
        Prefs.DeleteKey(PrefsKind.password);
    }

    protected override void OnFrame() => Wealth.CheckCurrentIncome();
}
