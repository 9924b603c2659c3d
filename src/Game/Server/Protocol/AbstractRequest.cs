using System.Text;

namespace Mirelglow;

/// <summary>A request to the game server.</summary>
[Tagged]
public abstract class AbstractRequest : IRecord
{
    public const string LoginHeader = "loginToken";

    /// <summary>The body of a request that has nothing to tell.</summary>
    protected const string NoBody = "{}";

    public List<(string Name, string Value)>? additionalHeaders;

    /// <summary>
    /// Set it to that of an earlier request to repeat that one: the server then repeats its answer and does nothing twice.
    /// </summary>
    public string? randomData;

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
