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
        string id = Store.Get(Key, "") is { Length: > 0 } known ? known
            : ReadCopy() ?? new Guid(RandomNumberGenerator.GetBytes(16)).ToString();
        Store.Set(Key, id);
        FrameSave.Ask();
        if (!AccountDeletion.IsPending) KeepCopy();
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

    public static void KeepCopy() => Change(static () =>
    {
        string id = Store.Get(Key, "");
        if (!File.Exists(CopyFile) || File.ReadAllText(CopyFile) != id) PrivateFiles.Write(CopyFile, id);
    });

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
