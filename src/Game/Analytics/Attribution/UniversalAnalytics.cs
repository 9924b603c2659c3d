namespace Mirelglow;

/// <summary>The client of the service that knows events only as category, action, label and number. It stays for the whole run.</summary>
public sealed class UniversalAnalytics : Component
{
    public static UniversalAnalytics? instance => Current<UniversalAnalytics>.Value;

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Destroy(Owner);
            return;
        }
        Current<UniversalAnalytics>.Value = this;
        KeepAcrossScenes(Owner);
    }

    public void SendHit(string category, GoogleAnalyticParameter hit) =>
        OutsideService.UniversalAnalytics.LogEvent(category,
            [new("action", hit.EventAction), new("label", hit.EventLabel), new("value", hit.EventValue)]);
}
