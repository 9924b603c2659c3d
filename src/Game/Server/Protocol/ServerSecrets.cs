using Mirelglow.Backend;

namespace Mirelglow;

/// <summary>What only the game and its server know. It stands in the local settings; without it nothing goes out.</summary>
static class ServerSecrets
{
    /// <summary>None when one of the settings is missing or wrong.</summary>
    public static ProtocolKeys? Keys => ProtocolKeys.TryRead(LocalSettings.Get, out var keys, out _) ? keys : null;
}
