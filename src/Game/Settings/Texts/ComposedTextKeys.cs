namespace Mirelglow;

/// <summary>The families of texts: a word, the name of a member, and often an ending.</summary>
sealed class ComposedTextKeys : IComposedTextKeys
{
    static readonly string[] units = [.. EnumText.Values<WordForm>().Select(EnumText.Name)];
    static readonly string[] limits = ["", "TimeLimit", "MoveLimit", "TimeLimitMoveLimit", "Short", "Failed"];
    static readonly SpellKind[] boosters =
    [
        SpellKind.TimeFreeze, SpellKind.Shuffle, SpellKind.Joker, SpellKind.Mega,
        SpellKind.Killer, SpellKind.AddMoves, SpellKind.AddTime, SpellKind.BestHint,
    ];

    public IEnumerable<string> Keys =>
    [
        .. from goal in Names<WinCondition>().Append("Several") from limit in limits select $"WinCondition{goal}{limit}",
        .. Names<WinCondition>(),
        .. EnumText.Values<LostCondition>().Select(EnumText.Name),
        .. from item in ItemWords from unit in units select "ItemKind" + item + unit,
        .. from booster in boosters from unit in units select EnumText.Name(booster) + unit,
        .. boosters.Select(booster => EnumText.Name(booster) + "Descr"),
        .. EnumText.Values<GenderKind>().Select(gender => "gender" + EnumText.Name(gender)),
        .. EnumText.Values<Quality>().Select(level => EnumText.Name(level) + "Mobile"),
        .. Names<DifficultyLevel>(),
        .. Names<ArtifactKind>(),
        .. Names<CharacterKind>().SelectMany(name => new[] { "Char" + name, $"Char{name}_descr" }),
        .. Names<BuildingKind>().Where(name => name != nameof(BuildingKind.Any))
            .SelectMany(name => new[] { "Building" + name, $"Building{name}_descr" }),
    ];

    /// <summary>All members but the one that stands for none.</summary>
    static IEnumerable<string> Names<T>() where T : struct, Enum =>
        EnumText.Values<T>().Select(EnumText.Name).Where(name => name != "None");

    // What a level can ask for. Marks that only scrolling boards follow are no pieces.
    static IEnumerable<string> ItemWords =>
        from kind in EnumText.Values<ItemKind>()
        where kind != ItemKind.None && !EnumText.Name(kind).EndsWith("_OnlyFollow", StringComparison.Ordinal)
        from color in PieceSetup.Of(kind).Has(PieceTraits.HasWordForEachColour)
            ? EnumText.Values<ColorKind>().Where(color => color <= ColorKind.Yellow2).Select(EnumText.Name)
            : [""]
        select EnumText.Name(kind) + color;
}
