namespace Mirelglow;

public static partial class CitybuilderInterface
{
    // In this order, each on the result of those before: bare names become words before the codes that hold the same names are spelt out.
    // The one without a replacement depends on the campaign.
    static readonly (string Written, string? Shown)[] replacements =
    [
        ("[wood]", "[NormalResourceWood]"), ("[iron]", "[NormalResourceIron]"), ("[stone]", "[NormalResourceStone]"),
        ("[coal]", "[NormalResourceCoal]"),
        ("NormalGreen0", "Green"), ("NormalRed1", "Red"), ("NormalYellow2", "Yellow"),
        ("NormalViolet3", "Violet"), ("NormalOrange4", "Orange"),
        ("NormalBlue5", "Blue"),
        ("[normalgreen0]", "[NormalGreen0]"), ("[normalred1]", "[NormalRed1]"), ("[normalyellow2]", "[NormalYellow2]"),
        ("[normalviolet3]", "[NormalViolet3]"), ("[normalorange4]", "[NormalOrange4]"), ("[normalblue5]", "[NormalBlue5]"),
        ("AirElement", "Air Element"), ("FireElement", "Fire Element"), ("WaterElement", "Water Element"),
        ("StoneElement", "Earth Element"),
        ("[airelement]", "[AirElement]"), ("[fireelement]", "[FireElement]"), ("[waterelement]", "[WaterElement]"),
        ("[stoneelement]", "[StoneElement]"),
        ("BunchOfLeaves", "Bunch of Leaves"), ("RedPaint", "Yellow Paint"), ("SunRays", "Sun Rays"), ("FireVial", "Vial of Fire"),
        ("LemonJuice", "Lemon Juice"), ("CoalDust", "Coal Dust"), ("WaterfallDroplet", "Droplet of Waterfall"),
        ("ReflectionVial", "Vial of Reflection"), ("CactusSpikes", "Cactus Spikes"), ("HareTail", "Tail of a Hare"),
        ("[bunchofleaves]", "[BunchOfLeaves]"), ("[redpaint]", "[RedPaint]"), ("[sunrays]", "[SunRays]"),
        ("[peppercorns]", "[Peppercorns]"),
        ("[firevial]", "[FireVial]"), ("[lemonjuice]", "[LemonJuice]"), ("[coaldust]", "[CoalDust]"),
        ("[waterfalldroplet]", "[WaterfallDroplet]"), ("[reflectionvial]", "[ReflectionVial]"), ("[elements]", "[Elements]"),
        ("[cactusspikes]", "[CactusSpikes]"), ("[haretail]", "[HareTail]"),
        ("KeyGreen", "Green Book"), ("KeyRed", "Red Book"), ("KeyYellow", "Yellow Book"), ("KeyViolet", "Violet Book"),
        ("KeyOrange", "Orange Book"), ("KeyBlue", "Blue Book"), ("MagicBook", "Magic Book"), ("MagicBeast", null),
        ("[greenkey]", "[HarvestGreen0]"), ("[redkey]", "[HarvestRed1]"), ("[yellowkey]", "[HarvestYellow2]"),
        ("[violetkey]", "[Harvest3Violet]"), ("[orangekey]", "[Harvest4Orange]"), ("[bluekey]", "[Harvest5Blue]"),
        ("[magicbook]", "[CakeCandy]"), ("[magicbeast]", "[MovingJelly]"),
    ];

    /// <summary>The key itself where its text is only a dash.</summary>
    public static string GetText([TextKey] string textId) =>
        PreprocessText(Localization.Get(textId)) is { } text and not "-" ? text : textId;

    /// <summary>With the arguments in its numbered places.</summary>
    public static string Format([TextKey] string textId, params ReadOnlySpan<object?> arguments) =>
        PreprocessText(Localization.Format(textId, arguments))!;

    public static string GetBuildingName(BuildingKind buildingKind) => GetText("Building" + EnumText.Name(buildingKind));
    public static string GetCharacterName(CharacterKind charId) => GetText("Char" + EnumText.Name(charId));

    /// <summary>
    /// Turns short picture codes into the font's, and bare names of items into words. Only once for a text: a second pass spoils the codes.
    /// </summary>
    public static string? PreprocessText(string? translatedStr)
    {
        if (translatedStr is not { } text) return null;
        foreach (var (written, shown) in replacements)
            if (text.Contains(written)) text = text.Replace(written, shown ?? ReplaceForCampaign());
        return text;
    }

    public static string ReplaceForCampaign() =>
        (int)ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal) < 9 ? "Paper Crane" : "Grumble";
}
