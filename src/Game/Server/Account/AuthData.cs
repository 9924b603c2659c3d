namespace Mirelglow;

/// <summary>An accepted login: every request that needs one carries its token.</summary>
public sealed class AuthData(string loginToken)
{
    public void WrapRequest(AbstractRequest request) => request.AddHeader(AbstractRequest.LoginHeader, loginToken);
    public void WrapRequest(NetRequest request) => request.Headers.Add((AbstractRequest.LoginHeader, loginToken));
}
