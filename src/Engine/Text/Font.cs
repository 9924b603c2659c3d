using SkiaSharp;

namespace Glow;

/// <summary>
/// A typeface, and those of the system for the characters that it lacks. Labels share the reference;
/// <see cref="Replace"/> redraws them all.
/// </summary>
public sealed class Font
{
    // Longest first, so that no code hides a longer one.
    readonly List<(string Code, Sprite Sprite)> symbols = [];
    readonly Dictionary<int, FontFace> known = [];
    FontFace face;

    public Font(string name, SKTypeface typeface) : this(name, new FontFace(typeface)) { }

    Font(string name, FontFace face) => (Name, this.face) = (name, face);

    public string Name { get; }

    public static Font FromFile(string path, string? name = null) =>
        SKTypeface.FromFile(path) is { } typeface
            ? new Font(name ?? Path.GetFileNameWithoutExtension(path), typeface)
            : throw new FileNotFoundException($"No font can be read from {path}.", path);

    /// <summary>What labels without a font use. The game sets it at its start.</summary>
    public static Font Default
    {
        get => Shared.Standard ??= new Font("system", SystemFonts.For('A', Writing.Han) ?? new FontFace(SKTypeface.Default));
        set => Shared.Standard = value;
    }

    /// <summary>Of the language that the texts are in.</summary>
    public static Writing Writing
    {
        get => Shared.Writing;
        set
        {
            if (Writing == value) return;
            Shared.Writing = value;
            Shared.ChangeCount++;
        }
    }

    /// <summary>Text codes such as "[ruby]" and the pictures that they show: exact case, the longest code first.</summary>
    public void AddSymbol(string code, Sprite sprite)
    {
        symbols.RemoveAll(symbol => symbol.Code == code);
        int place = symbols.FindIndex(symbol => symbol.Code.Length < code.Length);
        symbols.Insert(place < 0 ? symbols.Count : place, (code, sprite));
        Changed();
    }

    public Sprite? Symbol(string code) => symbols.Find(symbol => symbol.Code == code).Sprite;

    /// <summary>Puts the other font's typefaces and symbols behind this reference.</summary>
    public void Replace(Font other)
    {
        if (other == this) return;
        face = other.face;
        symbols.Clear();
        symbols.AddRange(other.symbols);
        Changed();
    }

    /// <summary>Whether the font itself has the character; the system may have more.</summary>
    public bool Has(char character) => face.Has(character);

    /// <summary>Whether it, or some font of the system, has all letters of the text.</summary>
    public bool CanShow(string text) => text.All(character => !char.IsLetter(character) || FaceFor(character).Has(character));

    public override string ToString() => Name;

    /// <summary>Goes up whenever any font changes: laid out texts are then laid out again.</summary>
    internal static int ChangeCount => Shared.ChangeCount;

    /// <summary>The font's own typeface, which gives lines their height.</summary>
    internal FontFace Face => face;

    internal FontFace FaceFor(int character)
    {
        // In Chinese and Japanese these marks are as wide as any character.
        if (Writing.Words != null && character is ('“' or '”' or '…' or '—')) return FaceFor('，');
        if (face.Has(character)) return face;
        int key = Scripts.IsHanOrKana(character) ? character | Writing.Han[0] << 24 : character;
        if (known.TryGetValue(key, out var found)) return found;
        return known[key] = SystemFonts.For(character, Writing.Han) ?? face;
    }

    /// <summary>The code that begins here, if any.</summary>
    internal (int Length, Sprite Sprite)? SymbolAt(ReadOnlySpan<char> text)
    {
        foreach (var (code, sprite) in symbols)
            if (text.StartsWith(code, StringComparison.Ordinal)) return (code.Length, sprite);
        return null;
    }

    void Changed()
    {
        known.Clear();
        Shared.ChangeCount++;
    }

    static OfAllTexts Shared => Host.Current.State<OfAllTexts>();

    sealed class OfAllTexts
    {
        public Font? Standard;
        public Writing Writing = new();
        public int ChangeCount;
    }
}
