using System.Collections;

namespace Mirelglow;

/// <summary>Deletes the account with all that the server keeps of it.</summary>
public sealed class DeleteDataRequest : AbstractRequest
{
    public override string url => "account/deleteAccount";
    public override string Serialize() => NoBody;

    /// <summary>None without a login.</summary>
    public static DeleteDataRequest? CreateRequest() => Server.WrapRequest(new DeleteDataRequest());
}

/// <summary>
/// The player's wish to be forgotten stands on the device until the server has granted it. Until then a login serves for
/// nothing else: it would bring the old progress back.
/// </summary>
static class AccountDeletion
{
    const string Key = "accountDeletionPending";

    public static bool IsPending => Store.Has(Key);

    public static void Begin()
    {
        Store.Set(Key, 1);
        FrameSave.Ask();
        StoredAdvertisingId.ForgetCopy();
    }

    /// <summary>One attempt; <see cref="IsPending"/> tells afterwards how it went.</summary>
    public static IEnumerator SendRoutine(AuthData login)
    {
        var request = new DeleteDataRequest();
        login.WrapRequest(request);
        if (WWWRequestEncoder.EncodeRequestWWWPost(request) is not { } message) yield break;
        yield return message.WaitForResponse();
        if (!WWWRequestEncoder.IsConfirmed(message, out _)) yield break;
        Store.Delete(Key);
        StoredAdvertisingId.Renew();
    }
}
