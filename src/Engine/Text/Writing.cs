namespace Glow;

/// <summary>What the language in use asks of every text that is shown.</summary>
/// <param name="Han">"zh", "ja" or "ko": the shapes that shared Han characters take.</param>
/// <param name="Zero">The first of the language's ten digits. They take the place of ours, but for those that follow Latin letters.</param>
/// <param name="Words">Those that no line may tear, where no blanks tell them apart.</param>
public sealed record Writing(string Han = "zh", char Zero = '0', WordList? Words = null)
{
    /// <summary>A text with the digits that labels show, for where no label shows it.</summary>
    public string WithDigits(string text)
    {
        bool isLatin = false;
        return string.Concat(text.Select(character => Digit(character, ref isLatin)));
    }

    /// <param name="isLatin">Whether the last letter was Latin.</param>
    internal char Digit(char character, ref bool isLatin)
    {
        if (char.IsLetter(character) || character == Scripts.RightToLeft) isLatin = char.IsAsciiLetter(character);
        return char.IsAsciiDigit(character) && !isLatin ? (char)(character - '0' + Zero) : character;
    }
}
