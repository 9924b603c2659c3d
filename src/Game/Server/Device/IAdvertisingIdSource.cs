using System.Security.Cryptography;

namespace Mirelglow;

public interface IAdvertisingIdSource
{
    /// <summary>None when the system tells none.</summary>
    string? GetAdvertisingId();
}
