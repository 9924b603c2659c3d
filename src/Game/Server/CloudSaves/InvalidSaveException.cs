namespace Mirelglow;

/// <summary>A save that can't be read.</summary>
public sealed class InvalidSaveException(string error, string description) : Exception($"{error}: {description}")
{
    public readonly string error = error, description = description;

    public override string ToString() => $"{base.ToString()}, Error: {error}, Description: {description}";
}
