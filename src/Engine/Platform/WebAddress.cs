using System.Diagnostics.CodeAnalysis;

namespace Glow;

/// <summary>Which addresses may leave the game: other schemes could start programs or show the player's files.</summary>
static class WebAddress
{
    public static bool TryRead(string address, [NotNullWhen(true)] out string? known)
    {
        known = Uri.TryCreate(address, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeMailto)
            ? uri.AbsoluteUri : null;
        return known != null;
    }
}
