/*
 * Holds one pair of a JSON list; either half may be missing.
 */
namespace Mirelglow;

public sealed class StringToStringPair : IRecord
{
    [Json] public string? key, value;
}
