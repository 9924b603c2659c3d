namespace Mirelglow;

/// <summary>Tells whether an event of the server is meant for this player. Not built yet: only events for everybody are.</summary>
public static class SpecialEventFilter
{
    public const string Every = "every";

    /// <summary>All terms must hold; an "and" sign stands between them.</summary>
    public static bool DoesFilterStringAplly(string? filter) =>
        (filter ?? "").Split('&').All(term => string.IsNullOrWhiteSpace(term) || term == Every);
}
