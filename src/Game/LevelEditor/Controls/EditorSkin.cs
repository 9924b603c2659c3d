using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>How the editor and the menu of players' levels look. Sizes are in the units of <see cref="Gui.Scale"/>.</summary>
sealed class EditorSkin
{
    static readonly Color ink = Color.Parse("#7A4A3A"), pale = Color.Parse("#E4D4FF");

    readonly Dictionary<(string Prefix, Type Kind, int Value), string> keys = [];
    readonly Dictionary<string, Sprite> pictures = [];
    readonly Dictionary<float, string> numbers = [];

    public static EditorSkin Current => Host.Current.State<EditorSkin>();

    public readonly GuiStyle Panel = Ground("panel-dark", 0.6f), Paper = Ground("popup", 0.55f),
        Well = Ground("editor-well"), Ring = Ground("editor-ring");
    public readonly GuiStyle Shade = new() { Background = Color.Parse("#261250C0") };
    public readonly GuiStyle Key = Ground("editor-key", pressed: "editor-key-pressed"), Chosen = Ground("editor-key-chosen");
    public readonly GuiStyle Main = Ground("button-main", 0.8f, "button-main__pressed");
    public readonly GuiStyle SmallKey = Ground("editor-key", 0.5f, "editor-key-pressed"), Track = Ground("editor-well", 0.4f),
        Thumb = Ground("editor-key-chosen", 0.4f);

    public readonly GuiStyle Field = Input(TextAlignment.Automatic, wraps: true), NumberField = Input(TextAlignment.Center, wraps: false);

    // White letters with an outline, for buttons and over pictures.
    public readonly GuiStyle Caption = Candy(19), Big = Candy(32, outline: "#0B4424"), Count = Candy(26),
        Title = Candy(26, TextAlignment.Left), Note = Candy(19, TextAlignment.Left);
    public readonly GuiStyle ChosenCaption = Candy(19, outline: "#5A2A10");

    // Running text: on dark panels, and on paper.
    public readonly GuiStyle Light = Plain(21, Color.White), Faint = Plain(17, pale), Ink = Plain(26, ink, TextAlignment.Automatic);
    public readonly GuiStyle Message = Plain(26, Color.Parse("#B8186C"), TextAlignment.Center);

    public static Sprite Picture(string name)
    {
        var known = Current.pictures;
        return known.TryGetValue(name, out var picture) ? picture : known[name] = Load(name);
    }

    static Sprite Load(string name) => Assets.Load<Sprite>(name) ?? throw new InvalidOperationException($"There is no sprite {name}.");

    // Controls are called in every frame, so what they show is put together only once.
    public static string Text<T>(string prefix, T member) where T : struct, Enum
    {
        var place = (prefix, typeof(T), System.Runtime.CompilerServices.Unsafe.BitCast<T, int>(member));
        if (!Current.keys.TryGetValue(place, out string? key)) Current.keys[place] = key = prefix + EnumText.Name(member);
        return Localization.Get(key);
    }

    public static string Text(string prefix, int number)
    {
        if (!Current.keys.TryGetValue((prefix, typeof(int), number), out string? key))
            Current.keys[(prefix, typeof(int), number)] = key = prefix + Number(number);
        return Localization.Get(key);
    }

    public static string Number(float value)
    {
        if (!Current.numbers.TryGetValue(value, out string? text))
            Current.numbers[value] = text = ((double)value).ToString("0.###", CultureInfo.InvariantCulture);
        return text;
    }

    static GuiStyle Ground(string picture, float borderScale = 1, string? pressed = null) =>
        new() { Picture = Load(picture), PressedPicture = pressed == null ? null : Load(pressed), BorderScale = borderScale };

    static GuiStyle Input(TextAlignment alignment, bool wraps) => new()
    {
        Text = new() { Font = Assets.Load<Font>("Roboto-Bold"), Size = 23, Color = ink, Alignment = alignment, Markup = false },
        Picture = Load("editor-field"), PressedPicture = Load("editor-field-active"), Padding = new(12, 5), WordWrap = wraps,
    };

    static GuiStyle Candy(float size, TextAlignment alignment = TextAlignment.Center, string outline = "#2E1660")
    {
        var text = TextStyle.Candy(size, Color.Parse(outline));
        text.Font = Assets.Load<Font>("Roboto-Black");
        text.Alignment = alignment;
        text.Markup = false;
        text.GradientBottom = Color.White;
        return new() { Text = text, Padding = new Vector2(4, 0) };
    }

    // Players write some of these texts, so brackets mean nothing.
    static GuiStyle Plain(float size, Color colour, TextAlignment alignment = TextAlignment.Left) => new()
    {
        Text = new() { Font = Assets.Load<Font>("Roboto-Bold"), Size = size, Color = colour, Markup = false, Alignment = alignment },
        Padding = new(4, 0), WordWrap = true,
    };
}
