namespace Glow;

/// <summary>What the language in use asks of every text that is shown.</summary>
/// <param name="Han">"zh", "ja" or "ko": the shapes that shared Han characters take.</param>
/// <param name="Zero">The first of the language's ten digits. They take the place of ours, but for those that follow Latin letters.</param>
/// <param name="Words">Those that no line may tear, where no blanks tell them apart.</param>
public sealed record Writing(string Han = "zh", char Zero = '0', WordList? Words = null);
