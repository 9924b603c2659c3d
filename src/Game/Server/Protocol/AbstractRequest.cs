using System.Text;

namespace Mirelglow;

/// <summary>A request to the game server.</summary>
[Tagged]
public abstract class AbstractRequest : IRecord
{
    public const string LoginHeader = "loginToken";

    public List<(string Name, string Value)>? additionalHeaders;

    /// <summary>The path below the server's address.</summary>
    public abstract string url { get; }

    /// <summary>The body.</summary>
    public virtual string Serialize() => this.SerializeJson().ToString();

    public void AddHeader(string name, string value) => (additionalHeaders ??= []).Add((name, value));

    /// <summary>For the log, so the login's value never shows.</summary>
    public override string ToString()
    {
        var headers = new StringBuilder();
        foreach (var (name, value) in additionalHeaders ?? [])
            headers.Append(name).Append(':').Append(name == LoginHeader ? "" : value);
        return $"Request: {GetType().Name}, headers {headers} url: {url}";
    }
}
