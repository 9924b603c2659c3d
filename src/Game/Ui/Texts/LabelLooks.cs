namespace Mirelglow;

/// <summary>What all texts of the game share: their fonts, the pictures inside them and how letters are bent.</summary>
static class LabelLooks
{
    public static void Bring()
    {
        if (Assets.Load<Font>("Roboto-Bold") is { } font) Font.Default = font;
        foreach (string name in new[] { "Roboto-Black", "Roboto-Bold", "Roboto-Medium" })
            if (Assets.Load<Font>(name) is { } face) AddSymbols(face);
        Ui.Deformation = static (corners, size, style, value, text) =>
            TextDeformation.ApplyTextDeformation(corners, 0, size.Y, 0, size.X, (DeformationStyle)style, value, text);
    }

    static void AddSymbols(Font font)
    {
        foreach (var (code, name) in IconsHelper.fontIcons)
            if (Assets.Load<Sprite>(name) is { } sprite) font.AddSymbol(code, sprite);
        // Goals show their pieces by the names that these have on the board.
        if (Assets.Load<Atlas>("objects") is { } pieces)
            foreach (string name in pieces.Names)
                if (char.IsUpper(name[0]) && pieces.Get(name) is { } piece) font.AddSymbol($"[{name}]", piece);
    }
}
