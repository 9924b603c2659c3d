using System.Globalization;
using System.Net;

namespace Mirelglow.Backend;

/// <summary>The name=value pairs of an address or a form.</summary>
sealed class Query(string text)
{
    /// <summary>The login token of a request for a page, which needs none.</summary>
    public string Token { get; init; } = "";

    /// <summary>Empty when it is absent.</summary>
    public string Text(string name)
    {
        var pairs = text.AsSpan().TrimStart('?');
        foreach (var range in pairs.Split('&'))
        {
            var pair = pairs[range];
            if (pair.StartsWith(name) && pair[name.Length..] is ['=', .. var value]) return WebUtility.UrlDecode(value.ToString());
        }
        return "";
    }

    /// <summary>0 when it is absent or no number.</summary>
    public int Number(string name) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
