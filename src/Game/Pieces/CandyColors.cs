namespace Mirelglow;

/// <summary>The tones that effects take from a piece's colour.</summary>
public static class CandyColors
{
    static readonly Color[] main =
        [Color.White, Color.Parse("#46CC2D"), Color.Parse("#F7304A"), Color.Parse("#259FFD"), Color.Parse("#B251F6"),
            Color.Parse("#FF8E1C"), Color.Parse("#FFD520")];

    /// <summary>White for whatever has no colour.</summary>
    public static Color Of(ColorKind color) => (uint)color < (uint)main.Length ? main[(int)color] : Color.White;

    /// <summary>For what shines: a white light with a touch of the colour.</summary>
    public static Color LightOf(ColorKind color) => Color.Lerp(Color.White, Of(color), 0.6f);
}
