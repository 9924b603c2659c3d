namespace Mirelglow;

/// <summary>What a phone's system does for the game, each in its desktop form. A build for another system puts in its own.</summary>
public sealed class DeviceServices
{
    public IAdvertisingIdSource Advertising = new StoredAdvertisingId();
    public IAdNetwork Ads = new TestAdNetwork();
    public IPushService Push = new DesktopPushService();
    public IPermissionService Permissions = new DesktopPermissions();
    /// <summary>None: a desktop has no store that brings a kit of its own.</summary>
    public IStoreKit? StoreKit;

    public static DeviceServices Current => Host.Current.State<DeviceServices>();
}
