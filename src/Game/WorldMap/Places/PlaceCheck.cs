namespace Mirelglow;

/// <summary>The content build asks with this whether each place has all that levels, village and story look for in it.</summary>
sealed class PlaceCheck : IContentCheck
{
    /// <summary>By place. Objects are named for the quest or the collectible that they give.</summary>
    static readonly Needs[] needs =
    [
        new(Objects: "beacon MirelCauldron Rats Crops", Switches: "beacon"),
        new("beacon bonus MirelObjective20 MirelObjective21 MirelObjective22 OrangeJuice MirelMop MirelCarrot",
            "beacon pudding"),
        new("beacon bonus MirelBook MirelPage MirelRemote", "beacon swept brooms"),
        new("beacon bonus CoalDust MirelMagic2 MirelExtinguisher MirelHat", "beacon fires"),
        new("bonus", "lamp-5 lamp-6 lamp-7"),
        new("bonus MirelKitchenFind", ""),
        new("beacon bonus MirelLetter MirelBottle", "beacon"),
        new("beacon bonus MirelPlantFind TestTube", "beacon giant-lily"),
        new("beacon bonus MirelRiftFind MirelHallFind MirelHallFind2 Creature", "beacon tickle sneeze"),
    ];

    public void Check(string folder, IContentIndex index, ContentFault fault)
    {
        string places = Path.Combine(folder, "places");
        if (!Directory.Exists(places)) return;
        var taken = new HashSet<string>();
        for (int number = 1; number <= needs.Length; number++)
        {
            if (Directory.GetDirectories(places, $"{number}-*") is not [var own])
                fault(places, 1, $"place {number} is missing or there twice");
            else if (ContentNode.Read(Path.Combine(own, "place.xml"), fault) is { } place)
                Check(place, number, SlotsOf(folder, number, taken, fault), LevelFolder(folder, (Campaign)number), fault);
        }
    }

    /// <summary>The village's template says which slots are here.</summary>
    /// <param name="taken">The numbers of all slots so far: saves know a building by nothing else.</param>
    static string SlotsOf(string content, int place, HashSet<string> taken, ContentFault fault)
    {
        var slots = ContentNode.Read(Path.Combine(content, $"templates/village/places/{place}.xml"), fault)?.Children ?? [];
        var parts = slots.SelectMany(static slot => slot.Children).ToList();
        foreach (var part in parts)
            if (part.Name == nameof(BuildingSlot) && part[nameof(BuildingSlot.slotId)] is { } number && !taken.Add(number))
                fault(part.File, part.Line, $"slotId: another slot has the number {number}");
        return string.Join(' ', parts.Where(static part => part.Name == nameof(PlaceAnchor))
            .Select(static part => part[nameof(PlaceAnchor.Anchor)]!["slot".Length..]));
    }

    static string LevelFolder(string content, Campaign campaign) => Path.Combine(content, "levels", EnumText.Name(campaign));

    static void Check(ContentNode place, int number, string slots, string levelFolder, ContentFault fault)
    {
        var marks = place.Children.Find(layer => layer.Name == "marks") ?? place;
        var (objects, switches) = needs[number - 1];
        var buttons = marks.Children.FindAll(mark => mark.Name == "level");
        int levels = Directory.Exists(levelFolder) ? LevelFiles.In(levelFolder).Length : 0;
        if (levels > buttons.Count) fault(marks.File, marks.Line, $"level {buttons.Count + 1} of {(Campaign)number} has no button");
        if (levels < buttons.Count)
            fault(marks.File, buttons[levels].Line, $"{(Campaign)number} has no level {levels + 1} for this button");
        Ask("gate", "to", number == 1 ? "next" : "next previous");
        Ask("slot", "number", slots);
        Ask("object", "name", objects + " present");
        foreach (string name in Words(switches).Except(Words(place["switches"] ?? "")))
            fault(place.File, place.Line, $"the story needs the switch '{name}'");

        void Ask(string kind, string key, string names)
        {
            foreach (string name in Words(names).Except(marks.Children.Where(mark => mark.Name == kind).Select(mark => mark[key] ?? "")))
                fault(marks.File, marks.Line, $"<{kind} {key}=\"{name}\"> is missing");
        }
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    sealed record Needs(string Objects, string Switches);
}
