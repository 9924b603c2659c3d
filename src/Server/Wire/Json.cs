namespace Mirelglow.Backend;

static class Json
{
    public static JsonArray ToJsonArray(this IEnumerable<JsonNode?> items) => new([.. items]);
}
