/*
 * Serves the catalogue's configuration text, or the word for no changes when that is empty,
 * encrypted and in Base64. The text is chosen and checked once, at construction, but encrypted for
 * each request.
 */
using System.Text.Json;

namespace Mirelglow.Backend;

/// <summary>What games lay over their own configuration.</summary>
sealed class RemoteConfiguration
{
    // The answer that takes every earlier change back.
    const string NoChanges = "default";

    public RemoteConfiguration(Ground ground)
    {
        var section = ground.Catalogue.Section("configuration");
        string text = section.Content == "" ? NoChanges : Checked(section);
        ground.Routes.Page("config.php", _ => ServerAnswer.Page(Convert.ToBase64String(ground.Keys.Encrypt(text))));
    }

    static string Checked(Entry section)
    {
        try
        {
            if (JsonNode.Parse(section.Content) is not JsonObject) section.Fault("holds no JSON object");
        }
        catch (JsonException error)
        {
            section.Fault($"its line {error.LineNumber + 1} is no JSON");
        }
        return section.Content;
    }
}
