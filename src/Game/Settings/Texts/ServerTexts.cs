namespace Mirelglow;

/// <summary>Our server's own words come in English. The tables have each under "Server:" and those words.</summary>
public static class ServerTexts
{
    const string Family = "Server:";

    /// <summary>What players have written is not.</summary>
    public static bool IsOurs(string? words) => Localization.Has(Family + words);

    /// <summary>In the player's language where they are ours, else as they came.</summary>
    public static string Translate(string? words) => IsOurs(words) ? Localization.Get(Family + words) : words ?? "";
}
