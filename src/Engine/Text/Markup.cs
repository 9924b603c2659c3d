namespace Glow;

/// <summary>Text with [rrggbb] colours, [-], [sub] and picture codes.</summary>
public static class Markup
{
    /// <summary>Removes colours and lowering from texts that other players wrote; all else stays as it stands.</summary>
    public static string Strip(string text) => throw new NotImplementedException();
}
