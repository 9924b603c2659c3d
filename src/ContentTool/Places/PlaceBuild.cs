using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using ContentTool.Art;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>
/// Builds one folder of content/places. "3-reeds" gives places/place-3.landscape and the atlas "place-3", which has the
/// place's page under the same name, and its cards "place-card-3" and "place-card-3-ruined".
/// </summary>
sealed partial class PlaceBuild(string folder, string output, Report report)
{
    // Raise this when the same files would now give another place.
    const int Version = 11;
    const float CardScale = 0.8f, CardDensity = 1.2f;

    // So many wins that the border has not yet come into the place.
    const float BeforeAll = -100;

    static readonly Vector2 cardView = new(600, 700);

    [GeneratedRegex(@"\b[a-z]+/[\w-]+")]
    private static partial Regex ArtName { get; }

    public string Name => $"place-{Number}";
    public string Number => Path.GetFileName(folder).Split('-')[0];

    public static IEnumerable<PlaceBuild> All(string content, string output, Report report) =>
        Path.Combine(content, "places") is var places && Directory.Exists(places)
            ? Directory.GetFiles(places, "place.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                .Select(file => new PlaceBuild(Path.GetDirectoryName(file)!, output, report))
            : [];

    public ComposedPlace? Compose() => ComposedPlace.From(folder, Path.GetFullPath("../pieces", output), report);

    /// <summary>Names all that the place depends on: with the same hash it need not be built again.</summary>
    public string Hash()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData([Version]);
        var art = ArtName.Matches(File.ReadAllText(Path.Combine(folder, "place.xml")))
            .Select(name => Path.GetFullPath($"../../art/{name}.svg", folder));
        string[] files = [.. Directory.GetFiles(folder), .. Directory.GetFiles(Kit.SharedFolder(folder)), .. art.Where(File.Exists)];
        foreach (string file in files.Order(StringComparer.Ordinal))
            hash.AppendData([.. Encoding.UTF8.GetBytes(Path.GetFileName(file)), .. File.ReadAllBytes(file)]);
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..12];
    }

    public void Write(string atlasFolder, string hash)
    {
        if (Compose() is not { } place) return;
        var view = Rect.Around(place.Card, cardView);
        using var healed = place.Paint(view, CardScale, place.Channels(place.LevelCount, "beacon", "swept"));
        using var ruined = place.Paint(view, CardScale, place.Channels(BeforeAll));
        (string Name, SKBitmap Pixels, float Density)[] pictures =
            [(Name, place.Page.Pixels, place.Page.Density), ($"place-card-{Number}", healed, CardDensity),
                ($"place-card-{Number}-ruined", ruined, CardDensity)];
        var atlas = new AtlasFile
        {
            Name = Name,
            Pages = [.. pictures.Select((picture, i) => ThriftyPage.Write(Path.Combine(atlasFolder, $"{Name}-{hash}-{i}.page"), picture.Pixels))],
            Pictures = [.. pictures.Select((picture, i) => new AtlasPicture
            {
                Name = picture.Name,
                Page = i,
                Area = picture.Pixels.Info.Rect,
                Size = new Vector2(picture.Pixels.Width, picture.Pixels.Height) / picture.Density,
                PixelsPerUnit = 100 * picture.Density,
            })],
        };
        Directory.CreateDirectory(Path.Combine(output, "places"));
        SafeFile.Write(Path.Combine(output, "places", Name + ".landscape"), place.Landscape.Write);
        SafeFile.Write(Path.Combine(atlasFolder, Name + ".atlas"), atlas.Write);
        place.Page.Pixels.Dispose();
    }
}
