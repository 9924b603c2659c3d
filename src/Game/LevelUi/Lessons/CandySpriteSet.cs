namespace Mirelglow;

/// <summary>The candies of a lesson's picture. They take a new colour together.</summary>
public sealed class CandySpriteSet : Component
{
    public const int startColor = 1, endColor = 3;

    /// <summary>Found among the children when none are set.</summary>
    public List<CandySprite> pieces = [];
    /// <summary>0: the candy that gives the colour keeps its own.</summary>
    public int alphaColor;

    public void SetColor(ColorKind colorKind)
    {
        Log.Info("Setting color for tutorial: " + EnumText.Name(colorKind));
        alphaColor = (int)colorKind;
        Sync();
    }

    public void Sync()
    {
        if (pieces.Count == 0) pieces = Owner.AllInChildren<CandySprite>(inactiveToo: true);
        if (pieces.Count == 0) Log.Error("No candies found in spriteSet");
        foreach (var candy in pieces) candy.CheckComponents();
        var alphas = pieces.FindAll(static candy => candy.IsAlpha);
        if (alphas.Count == 1)
        {
            if (alphaColor == 0) alphaColor = NormalizeColor((int)alphas[0].colorKind);
            alphas[0].colorKind = (ColorKind)alphaColor;
        }
        else Log.Info("Found too many alphas: " + alphas.Count);
        foreach (var candy in pieces) candy.SetSprite();
    }

    /// <summary>Back into the cycle, by one round at most.</summary>
    public static int NormalizeColor(int newColorKind)
    {
        if (newColorKind < startColor) newColorKind += endColor;
        return newColorKind > endColor ? newColorKind - endColor : newColorKind;
    }

    public static int NormalizeColorOffset(int colorOffset) => colorOffset < 0 ? colorOffset + endColor : colorOffset;
}
