using System.Security.Cryptography;

namespace Mirelglow;

/// <summary>
/// A desktop has no such id, so one is made and kept. The player logs in with it: it must not be guessed, and not be logged.
/// </summary>
sealed class StoredAdvertisingId : IAdvertisingIdSource
{
    public const string Key = "AdvertisingId";

    public string GetAdvertisingId()
    {
        if (Store.Get(Key, "") is { Length: > 0 } known) return known;
        string id = new Guid(RandomNumberGenerator.GetBytes(16)).ToString();
        Store.Set(Key, id);
        FrameSave.Ask();
        return id;
    }
}
