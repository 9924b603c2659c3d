namespace Mirelglow.Backend;

/// <summary>The servers among which devices pick one. With an empty list a game stays at the address that it has.</summary>
sealed class Lobbies
{
    public const string Path = "lobbies";

    readonly List<string> addresses;

    public Lobbies(Ground ground)
    {
        addresses = ground.Catalogue.Section("lobbies").Children("lobby").ConvertAll(Read);
        ground.Routes.Page(Path,
            _ => ServerAnswer.Page(new JsonObject { ["s"] = addresses.Select(url => new JsonObject { ["url"] = url }).ToJsonArray() }));
    }

    public bool AreListed => addresses.Count > 0;

    static string Read(Entry entry)
    {
        string url = entry.Text("url");
        if (!url.EndsWith('/') || !GameServer.CanBeReached(url))
            entry.Fault($"url is '{url}', not an address that begins with https:// and ends with /");
        return url;
    }
}
