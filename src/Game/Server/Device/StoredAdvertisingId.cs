using System.Security.Cryptography;
using Mirelglow.Backend;

namespace Mirelglow;

/// <summary>
/// A desktop has no such id, so one is made and kept. The player logs in with it: it must not be guessed, and not be logged.
/// It stands in a file of its own too, because whoever loses the saves gets them back from the server only with it.
/// </summary>
sealed class StoredAdvertisingId : IAdvertisingIdSource
{
    public const string Key = "AdvertisingId";

    static string CopyFile => Path.Combine(Device.DataFolder, "login.txt");

    public string GetAdvertisingId()
    {
        string known = Store.Get(Key, "");
        // As long as an account is to be deleted, its login is needed for that. Else the file counts: the player may have copied it here.
        if (AccountDeletion.IsPending && known != "") return known;
        return Keep(ReadCopy() ?? (known != "" ? known : New()));
    }

    static string New() => new Guid(RandomNumberGenerator.GetBytes(16)).ToString();

    /// <summary>
    /// The account is deleted, and the player is a new one: with the old login the progress would come back from the other devices.
    /// </summary>
    public static void Renew()
    {
        string old = Store.Get(Key, "");
        Keep(ReadCopy() is { } copied && copied != old ? copied : New());
        FCMBridge.ForgetAdId();
    }

    static string Keep(string id)
    {
        Store.Set(Key, id);
        FrameSave.Ask();
        Change(() =>
        {
            if (!File.Exists(CopyFile) || File.ReadAllText(CopyFile) != id) PrivateFiles.Write(CopyFile, id);
        });
        return id;
    }

    static string? ReadCopy()
    {
        try
        {
            return File.Exists(CopyFile) && Guid.TryParse(File.ReadAllText(CopyFile), out var id) ? id.ToString() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void ForgetCopy() => Change(static () => File.Delete(CopyFile));

    static void Change(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info("The copy of the login stays as it is: " + error.Message);
        }
    }
}
