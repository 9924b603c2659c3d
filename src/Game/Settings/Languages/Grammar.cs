namespace Mirelglow;

/// <summary>The endings of the three keys of a word that follows a number.</summary>
public enum WordForm { Nom, Gen, Plu }

/// <summary>How a language writes numbers, and the words that follow them.</summary>
/// <param name="Thousands">Stands between groups of three digits.</param>
/// <param name="Point">Stands before a fraction.</param>
/// <param name="JoinsCounters">No blank stands between a number and its word.</param>
/// <param name="And">Stands between the parts of a duration.</param>
public sealed record Grammar(string Thousands, string Point, Func<float, WordForm> FormFor, bool JoinsCounters = false, string And = " ")
{
    const string FixedBlank = "\u00A0";

    static readonly Grammar english = new(",", ".", OneFewOrMany);

    static readonly IReadOnlyDictionary<string, Grammar> byLanguage = new Dictionary<string, Grammar>
    {
        [nameof(Language.Russian)] = new(FixedBlank, ",", static number => EndsInOne(number) ? WordForm.Nom : FewOrMany(number)),
        [nameof(Language.Polish)] = new(FixedBlank, ",", OneFewOrMany),
        [nameof(Language.Latvian)] = new(FixedBlank, ",", static number =>
            EndsInOne(number) ? WordForm.Nom : number % 10 == 0 || IsTeen(number) ? WordForm.Plu : WordForm.Gen),
        [nameof(Language.French)] = new(FixedBlank, ",", static number => number < 2 ? WordForm.Nom : WordForm.Plu),
        [nameof(Language.Spanish)] = new(FixedBlank, ",", OneFewOrMany),
        [nameof(Language.German)] = new(".", ",", OneFewOrMany),
        [nameof(Language.Dutch)] = new(".", ",", OneFewOrMany),
        [nameof(Language.Italian)] = new(".", ",", OneFewOrMany),
        [nameof(Language.Portuguese)] = new(".", ",", OneFewOrMany),
        [nameof(Language.Persian)] = new("٬", "٫", OneFewOrMany, And: " و" + FixedBlank),
        [nameof(Language.Chinese)] = english with { JoinsCounters = true, And = "" },
        [nameof(Language.Japanese)] = english with { JoinsCounters = true, And = "" },
        [nameof(Language.Korean)] = english with { JoinsCounters = true },
    };

    /// <summary>Of the language that the texts are in.</summary>
    public static Grammar Current => byLanguage.GetValueOrDefault(Localization.language, english);

    static bool IsTeen(float number) => number % 100 is >= 11 and <= 19;
    static bool EndsInOne(float number) => number % 10 == 1 && !IsTeen(number);

    // A language with a single plural has the same word under both keys.
    static WordForm OneFewOrMany(float number) => number == 1 ? WordForm.Nom : FewOrMany(number);

    static WordForm FewOrMany(float number) =>
        !float.IsInteger(number) || (number % 10 is >= 2 and <= 4 && !IsTeen(number)) ? WordForm.Gen : WordForm.Plu;
}
