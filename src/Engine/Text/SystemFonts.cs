using System.Collections.Concurrent;
using SkiaSharp;

namespace Glow;

/// <summary>
/// Typefaces of the system for scripts that the game's own fonts lack. The drawing library does not search for them,
/// so well-known file names are tried in order. A system without any shows boxes.
/// </summary>
static class SystemFonts
{
    /// <summary>Files with a face for each region.</summary>
    static readonly string[] eastAsian = ["NotoSansCJK-Black", "NotoSansCJK-Bold", "NotoSansCJK-", "NotoSansCJK.ttc", "SourceHanSans.ttc"];
    /// <summary>Each language's own come first: in another's, shared Han characters look wrong to its readers.</summary>
    static string[] Han(string language) => language switch
    {
        "zh" =>
        [
            "NotoSansCJKsc", "NotoSansSC", "SourceHanSansSC", "SourceHanSansCN", "msyhbd", "msyh", "PingFang", "Hiragino Sans GB",
            "wqy-zenhei", "wqy-microhei", "DroidSansFallback",
        ],
        "ja" =>
        [
            "NotoSansCJKjp", "NotoSansJP", "SourceHanSansJP", "SourceHanSans-", "YuGothB", "meiryob", "ヒラギノ角ゴシック W7",
            "ヒラギノ角ゴシック W6", "TakaoPGothic", "ipagp", "ipag",
        ],
        _ =>
        [
            "NotoSansCJKkr", "NotoSansKR", "SourceHanSansKR", "SourceHanSansK-", "malgunbd", "AppleSDGothicNeo", "NanumGothicBold",
            "NanumGothic",
        ],
    };
    static readonly string[] arabic =
    [
        "NotoSansArabic-Black", "NotoSansArabic-Bold", "NotoSansArabic", "Vazir", "NotoKufiArabic-Bold", "NotoNaskhArabic-Bold",
        "DejaVuSans-Bold", "tahomabd", "segoeuib", "GeezaPro",
    ];
    static readonly string[] others =
    [
        "NotoSans-Black", "NotoSans-Bold", "DejaVuSans-Bold", "DejaVuSans", "FreeSans", "NotoSansSymbols",
        "segoeuib", "seguisym", "Arial", "unifont",
    ];

    static readonly ConcurrentDictionary<(int, string), FontFace?> found = new();
    static readonly ConcurrentDictionary<(string, string), FontFace?> opened = new();
    static readonly Lazy<string[]> files = new(() =>
        [.. Folders().Where(Directory.Exists).SelectMany(ListFonts).Order(StringComparer.Ordinal)]);

    /// <param name="language">"zh", "ja" or "ko": the shapes of shared Han characters.</param>
    public static FontFace? For(int character, string language) =>
        found.GetOrAdd((character, language), static wanted => Find(wanted.Item1, wanted.Item2));

    static FontFace? Find(int character, string language)
    {
        foreach (string path in Choices(files.Value, character, language))
            if (opened.GetOrAdd((path, language), static wanted => Open(wanted.Item1, wanted.Item2)) is { } face && face.Has(character))
                return face;
        return null;
    }

    /// <summary>Those files that may have the character, the best first.</summary>
    internal static IEnumerable<string> Choices(string[] files, int character, string language)
    {
        IEnumerable<string> names = Scripts.IsArabic(character) ? arabic
            : Scripts.IsEastAsian(character) ? [.. eastAsian, .. Han(language), .. Han("zh"), .. Han("ja"), .. Han("ko"), "Arial Unicode"]
            : others;
        // macOS may write a name's marks as characters of their own.
        return names.Select(name => Array.Find(files, file => Path.GetFileName(file).Normalize().StartsWith(name, StringComparison.OrdinalIgnoreCase)))
            .OfType<string>();
    }

    static IEnumerable<string> Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return [Environment.GetFolderPath(Environment.SpecialFolder.Fonts), "/usr/share/fonts",
            "/usr/local/share/fonts", Path.Combine(home, ".fonts"),
            Path.Combine(home, ".local/share/fonts"), "/System/Library/Fonts", "/Library/Fonts"];
    }

    static IEnumerable<string> ListFonts(string folder) =>
        Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");

    // A collection holds a face for each region; the order differs from file to file.
    static FontFace? Open(string path, string language)
    {
        int index = 0;
        if (path.EndsWith(".ttc", StringComparison.OrdinalIgnoreCase))
        {
            string region = language switch { "ja" => " JP", "ko" => " KR", _ => " SC" };
            for (int i = 0; i < 10; i++)
            {
                using SKTypeface? one = SKTypeface.FromFile(path, i);
                if (one == null) break;
                if (one.FamilyName.EndsWith(region, StringComparison.Ordinal))
                {
                    index = i;
                    break;
                }
            }
        }
        return SKTypeface.FromFile(path, index) is { } typeface ? new FontFace(typeface) : null;
    }
}
