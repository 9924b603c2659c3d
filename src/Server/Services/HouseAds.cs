using System.Net;
using System.Xml.Linq;

namespace Mirelglow.Backend;

/// <summary>Banners and lists of the maker's other games. A game asks for them only once its configuration names these paths.</summary>
sealed class HouseAds
{
    const string Folder = "ads/", Separator = "-sep-";

    /// <param name="Image">The wide picture, which only featured games have. Like the icon, an address relative to these paths.</param>
    sealed record Game(int Id, string Package, string Name, string Link, string Icon, string Image,
        string Color, string Button, string Message, int Reward);

    readonly Ground ground;
    readonly List<Game> games = [];
    readonly int minutesBetween;
    int smallBanners;

    public HouseAds(Ground ground)
    {
        this.ground = ground;
        var section = ground.Catalogue.Section("houseAds");
        minutesBetween = section.Number("minutesBetween", least: 0, absent: 24 * 60);
        foreach (var entry in section.Children("game"))
            games.Add(new Game(games.Count + 1, entry.Text("package"), entry.Text("name"), entry.Text("link"),
                Picture(entry, entry.Text("icon")), Picture(entry, entry.Text("image", absent: "")), entry.Text("color", absent: ""),
                entry.Text("button", absent: ""), entry.Text("message", absent: ""), entry.Number("reward", least: 0, absent: 0)));

        ground.Routes.Page(Folder + "loadmoregames.php", _ => PopupList());
        ground.Routes.Page(Folder + "loadbanner.php", RewardBanner);
        ground.Routes.Page(Folder + "moregames.php", _ => ScreenList());
        ground.Routes.Page(Folder + "smallbanner.php", _ => SmallBanner());
        ground.Routes.Page(Folder + "click.php",
            query => ServerAnswer.Page(games.Find(game => game.Id == query.Number("adid"))?.Link ?? ""));
    }

    static XElement EndMarker => new("banner", new XElement("packed", "zero"));

    // Only the files that the catalogue names are served.
    string Picture(Entry entry, string file)
    {
        if (file == "") return "";
        if (!file.EndsWith(".png", StringComparison.Ordinal)
            || !file.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.'))
            entry.Fault($"'{file}' is no plain name of a PNG file");
        string address = "pictures/" + file;
        if (ground.Routes.FindPage(Folder + address) == null) ground.Routes.Page(Folder + address, _ => ReadPicture(file));
        return address;
    }

    ServerAnswer ReadPicture(string file) =>
        ground.Options.PictureFolder?.Invoke() is { } folder && Path.Combine(folder, file) is var path && File.Exists(path)
            ? new ServerAnswer(HttpStatusCode.OK, File.ReadAllBytes(path), "image/png") : ServerAnswer.Failed(HttpStatusCode.NotFound);

    // The popup shows nothing until a banner comes for which it has no room, so the featured games stand among the small ones too.
    ServerAnswer PopupList() => Xml(new XElement("banners",
        games.Where(game => game.Image != "").Select(game => Banner(game, isFeatured: true)),
        games.AsEnumerable().Reverse().Select(game => Banner(game, isFeatured: false)), EndMarker));

    // This reader wants its ampersands bare.
    ServerAnswer ScreenList() => ServerAnswer.Page(
        new XElement("banners", games.Select(game => Banner(game, game.Image != ""))).ToString()
            .Replace("&amp;", "&", StringComparison.Ordinal));

    // The same path takes the reports of showing and tapping, on which nothing depends.
    ServerAnswer RewardBanner(Query query)
    {
        if (query.Text("load") == "") return ServerAnswer.Page("");
        if (games.ElementAtOrDefault(query.Number("load")) is not { } game) return Xml(EndMarker);
        var banner = Banner(game with { Image = game.Icon }, isFeatured: false);
        banner.Add(new XElement("spotid", 1), new XElement("reward", game.Reward), new XElement("showtimeout", minutesBetween));
        return Xml(banner);
    }

    ServerAnswer SmallBanner()
    {
        if (games.Count == 0) return ServerAnswer.Page("");
        var game = games[smallBanners = (smallBanners + 1) % games.Count];
        return ServerAnswer.Page(string.Join(Separator, "banner", $"click.php?adid={game.Id}", game.Icon));
    }

    static XElement Banner(Game game, bool isFeatured) => new("banner",
        new XElement("packed", game.Package), new XElement("name", game.Name),
        new XElement("link", game.Link), new XElement("adid", game.Id),
        new XElement("icon", game.Icon), new XElement("image", game.Image == "" ? game.Icon : game.Image),
        new XElement("featured", isFeatured ? 1 : 0),
        new XElement("color", game.Color), new XElement("tcolor", "FFFFFF"), new XElement("btext", game.Button),
        new XElement("text", game.Message));

    static ServerAnswer Xml(XElement root) => ServerAnswer.Page(root.ToString(), "text/xml");
}
