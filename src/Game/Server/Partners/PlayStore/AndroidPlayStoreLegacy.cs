namespace Mirelglow;

/// <summary>The store's service of old versions: it logs in by the device's id.</summary>
public sealed class AndroidPlayStoreLegacy : PlayStoreService
{
    public override void Init(string userid) => Auth(userid);
    public override AuthRequest GetAuthRequest() => DeviceLogin(DeviceUniqueIdentifier.Get());
    public override string? GetClientId() => GlobalSetup.deviceID;
}
