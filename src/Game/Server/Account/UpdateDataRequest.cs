namespace Mirelglow;

/// <summary>Changes the data that the server keeps about the account.</summary>
public sealed class UpdateDataRequest : AbstractRequest
{
    public override string url => "account/updateData";

    [Json] public string data = "";
    /// <summary>The server sends no push messages.</summary>
    [Json] public bool blockNotifications;

    /// <summary>None without a login.</summary>
    public static UpdateDataRequest? GetUpdateDataRequest(string data) => Server.WrapRequest(new UpdateDataRequest { data = data });
}
