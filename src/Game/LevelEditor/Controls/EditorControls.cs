using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>The editor's buttons, fields and scrolled views. Those that take a value answer whether they changed it.</summary>
static class EditorControls
{
    public const float RowHeight = 48, BarWidth = 14;

    // Seven digits are the most that a fraction shows exactly.
    const int LongestNumber = 7, LargestNumber = 9_999_999;

    sealed class Typing
    {
        /// <summary>
        /// The focused number field shows what was typed, not what became of it: else an emptied field could not be filled.
        /// </summary>
        public string Draft = "";
    }

    static EditorSkin Skin => EditorSkin.Current;

    public static bool Key(Rect place, string caption, bool isChosen = false)
    {
        bool isClicked = Press(place, isChosen ? Skin.Chosen : Skin.Key);
        Gui.Label(Face(place), caption, isChosen ? Skin.ChosenCaption : Skin.Caption);
        return isClicked;
    }

    public static bool Key(Rect place, Sprite sign, string caption = "", bool isChosen = false)
    {
        bool isClicked = Press(place, isChosen ? Skin.Chosen : Skin.Key);
        var face = Face(place);
        if (caption == "") Fit(face.Inset(2), sign);
        else
        {
            bool isLow = face.Height < 58;
            face = face.Centred(caption.Length * 13 + 90, face.Height);
            Fit(isLow ? face.CutLeft(face.Height, 0).Inset(3) : face.CutTop(face.Height - 24, 0).Inset(1), sign);
            Gui.Label(face, caption, isChosen ? Skin.ChosenCaption : Skin.Caption);
        }
        return isClicked;
    }

    public static bool MainButton(Rect room, string caption)
    {
        var place = room.Centred(360, 84);
        bool isClicked = Press(place, Skin.Main);
        Gui.Label(new(place.X + 24, place.Y, place.Width - 48, place.Height - 12), caption, Skin.Big);
        return isClicked;
    }

    /// <summary>One of several pictures. The chosen one lies on gold.</summary>
    public static bool Choice(Rect place, Sprite? picture, bool isChosen, int quarterTurns = 0)
    {
        bool isClicked = Press(place, isChosen ? Skin.Chosen : Skin.Well);
        if (picture != null) Fit(place.Inset(place.Width * 0.09f), picture, quarterTurns);
        if (isChosen) Gui.Box(place.Inset(-3), Skin.Ring);
        return isClicked;
    }

    public static bool Press(Rect place, GuiStyle style)
    {
        bool isClicked = Gui.Button(place, "", style);
        if (isClicked) GuiSettings.PlayUiButtonPressSound();
        return isClicked;
    }

    // A key stands on its lower edge.
    static Rect Face(Rect key) => new(key.X + 4, key.Y + 3, key.Width - 8, key.Height - 10);

    public static void Fit(Rect room, Sprite picture, int quarterTurns = 0) =>
        Gui.Picture(Rect.Around(room.Center, picture.Size * Math.Min(room.Width / picture.Size.X, room.Height / picture.Size.Y)),
            picture, null, quarterTurns);

    public static bool StringField(Rect row, [TextKey] string captionKey, ref string? value, int longest)
    {
        string text = Gui.TextField(Captioned(row, captionKey, row.Width * 0.62f), value ?? "", longest, Skin.Field);
        if (text == (value ?? "")) return false;
        value = text;
        return true;
    }

    /// <summary>A text that is no number counts as 0.</summary>
    public static bool IntField(Rect row, [TextKey] string captionKey, ref int value, int least = 0, int most = LargestNumber, int step = 1)
    {
        float number = value;
        if (!NumberField(row, captionKey, ref number, step, NumberStyles.Integer)) return false;
        int before = value;
        value = (int)Math.Clamp(number, least, most);
        return value != before;
    }

    public static bool FloatField(Rect row, [TextKey] string captionKey, ref float value)
    {
        float number = value, before = value;
        if (NumberField(row, captionKey, ref number, 1, NumberStyles.Float)) value = Math.Clamp(number, 0, LargestNumber);
        return !value.Equals(before);
    }

    static bool NumberField(Rect row, [TextKey] string captionKey, ref float value, float step, NumberStyles form)
    {
        var place = Captioned(row, captionKey, Math.Min(240, row.Width * 0.58f));
        float before = value;
        if (Key(place.CutLeft(row.Height - 4, 2), EditorSkin.Picture("sign-minus"))) value -= step;
        if (Key(place.CutRight(row.Height - 4, 2), EditorSkin.Picture("sign-plus"))) value += step;

        var typing = Host.Current.State<Typing>();
        string shown = Gui.IsNextFocused ? typing.Draft : EditorSkin.Number(value);
        string text = Gui.TextField(place, shown, LongestNumber, Skin.NumberField, isReplaced: true);
        if (Gui.IsLastFocused) typing.Draft = text;
        if (text == shown) return !value.Equals(before);
        value = float.TryParse(InLatinDigits(text), form, CultureInfo.InvariantCulture, out float typed) && float.IsFinite(typed)
            ? typed
            : 0;
        return true;
    }

    // Persian keyboards and Japanese input methods type digits of their own.
    static string InLatinDigits(string typed) =>
        string.Concat(typed.Select(static c => char.IsDigit(c) ? (char)('0' + char.GetNumericValue(c)) : ",٫．".Contains(c) ? '.' : c));

    static Rect Captioned(Rect row, [TextKey] string captionKey, float controlWidth)
    {
        var control = row.CutRight(controlWidth);
        Gui.Label(row, Localization.Get(captionKey), Skin.Light);
        return control;
    }

    /// <summary>Until <see cref="Gui.EndScroll"/> places count from the content's top left. The bars stand just outside the view.</summary>
    public static void BeginScroll(Rect view, Vector2 content, ref Vector2 position)
    {
        position.Y = ScrollBar(new(view.Right + 1, view.Y, BarWidth, view.Height), position.Y, view.Height, content.Y, isUpright: true);
        position.X = ScrollBar(new(view.X, view.Top + 1, view.Width, BarWidth), position.X, view.Width, content.X, isUpright: false);
        position = Gui.BeginScroll(view, position, Rect.Between(default, content));
    }

    static float ScrollBar(Rect track, float position, float seen, float whole, bool isUpright)
    {
        // Controls are known by their order, so a bar that is not needed still counts.
        bool isNeeded = whole > seen + 1;
        var touch = Gui.Surface(isNeeded ? track.Inset(-3) : default);
        if (!isNeeded) return 0;
        float length = Math.Max(40, seen * seen / whole), free = seen - length;
        if (touch.IsHeld) position = ((isUpright ? touch.Point.Y - track.Y : touch.Point.X - track.X) - length / 2) / free * (whole - seen);
        float start = Math.Clamp(position / (whole - seen), 0, 1) * free;
        Gui.Box(track, Skin.Track);
        Gui.Box(isUpright ? track with { Y = track.Y + start, Height = length } : track with { X = track.X + start, Width = length },
            Skin.Thumb);
        return position;
    }
}
