namespace Mirelglow;

/// <summary>Tells the advertising network when the game is hidden and shown. One lives through all scenes.</summary>
public sealed class IronSourceLifecycle : Component
{
    public static IronSourceLifecycle? instance => Current<IronSourceLifecycle>.Value;

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Destroy(Owner);
            return;
        }
        Current<IronSourceLifecycle>.Value = this;
        KeepAcrossScenes(Owner);
    }

    protected override void OnAppPaused(bool paused) => DeviceServices.Current.Ads.Pause(paused);
}
