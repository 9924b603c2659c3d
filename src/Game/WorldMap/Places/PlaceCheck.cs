/*
 * Compares three sources for each numbered place: the scene of its map, its own place.xml and the
 * folder of its levels. The public Check gathers the quests that have a picture, then takes the
 * places in order, flattens each map with PartsOf and hands the parts first to CheckThings, then
 * to the private Check. The set of slot numbers is shared by all rounds, so a number used twice is
 * noticed across maps too. Whatever doesn't match goes to the fault callback with a file and a
 * line.
 */
namespace Mirelglow;

/// <summary>The content build asks with this whether each place has all that levels, village and story look for in it.</summary>
sealed class PlaceCheck : IContentCheck
{
    /// <summary>What the story switches in each place.</summary>
    static readonly string[] switches =
    [
        "beacon", "beacon pudding", "beacon swept brooms", "beacon fires", "lamp-5 lamp-6 lamp-7", "", "beacon", "beacon giant-lily",
        "beacon tickle sneeze",
    ];

    /// <summary>
    /// The length of the switches table decides how many places are checked, so a further place
    /// needs an entry there, even one without words.
    /// </summary>
    public void Check(string folder, IContentIndex index, ContentFault fault)
    {
        string places = Path.Combine(folder, "places");
        if (!Directory.Exists(places)) return;
        var taken = new HashSet<string>();
        // The entries lie two levels below the top nodes of the template, hence the two steps
        // down.
        var finds = Template(folder, "things/Finds", fault).SelectMany(static finds => finds.Children).SelectMany(static list => list.Children);
        var pictures = finds.Select(static find => find[nameof(ItemImageEntry.itemId)]).ToHashSet();
        for (int number = 1; number <= switches.Length; number++)
        {
            // The list is needed because PartsOf is lazy: each further pass would read the files
            // and report their faults again.
            var map = PartsOf(folder, number, fault).ToList();
            CheckThings(map, pictures, taken, fault);
            // The hyphen in the pattern keeps place 1 from matching a folder such as 12-x.
            if (Directory.GetDirectories(places, $"{number}-*") is not [var own])
                fault(places, 1, $"place {number} is missing or there twice");
            else if (ContentNode.Read(Path.Combine(own, "place.xml"), fault) is { } place)
                Check(place, number, map, LevelFolder(folder, (Campaign)number), fault);
        }
    }

    /// <param name="pictures">The quests whose find has a picture.</param>
    /// <param name="taken">The numbers of all slots so far: saves know a building by nothing else.</param>
    static void CheckThings(List<ContentNode> map, HashSet<string?> pictures, HashSet<string> taken, ContentFault fault)
    {
        foreach (var part in map)
        {
            // Add returns false for a number already in the set, so the later slot is reported,
            // not the first. A slot without a number is passed over.
            if (part.Name == nameof(BuildingSlot) && part[nameof(BuildingSlot.slotId)] is { } number && !taken.Add(number))
                fault(part.File, part.Line, $"slotId: another slot has the number {number}");
            if (part["template"] == "things/Item" && !part.Children.Exists(own => pictures.Contains(own[nameof(MapItem.forQuest)])))
                fault(part.File, part.Line, "things/Finds has no picture for its quest");
        }
    }

    /// <summary>All that only this place's map holds: its finds, toys, presents and buildings.</summary>
    static IEnumerable<ContentNode> PartsOf(string content, int place, ContentFault fault)
    {
        var scene = ContentNode.Read(Path.Combine(content, $"scenes/Map{place}.xml"), fault);
        // Each node comes before what lies below it, and children from its template count like its
        // own, at any depth.
        return (scene?.Children ?? []).SelectMany(static map => map.Children).SelectMany(Below);

        IEnumerable<ContentNode> Below(ContentNode node) =>
            node.Children.Concat(Template(content, node["template"], fault)).SelectMany(Below).Prepend(node);
    }

    static List<ContentNode> Template(string content, string? name, ContentFault fault)
    {
        // A node without a template asks for a file called just ".xml"; a file that doesn't exist
        // gives an empty list, so callers need no null check.
        string file = Path.Combine(content, "templates", $"{name}.xml");
        return File.Exists(file) ? ContentNode.Read(file, fault)?.Children ?? [] : [];
    }

    static string LevelFolder(string content, Campaign campaign) => Path.Combine(content, "levels", EnumText.Name(campaign));

    static void Check(ContentNode place, int number, List<ContentNode> map, string levelFolder, ContentFault fault)
    {
        var marks = place.Children.Find(layer => layer.Name == "marks") ?? place;
        var buttons = marks.Children.FindAll(mark => mark.Name == "level");
        // Without a folder the count is 0, and the first button, if there is one, is reported.
        int levels = Directory.Exists(levelFolder) ? LevelFiles.In(levelFolder).Length : 0;
        if (levels > buttons.Count) fault(marks.File, marks.Line, $"level {buttons.Count + 1} of {(Campaign)number} has no button");
        // Only the first surplus button is named: with 10 levels and 12 buttons, index 10 is the
        // eleventh button, and level 11 is reported.
        if (levels < buttons.Count)
            fault(marks.File, buttons[levels].Line, $"{(Campaign)number} has no level {levels + 1} for this button");
        var anchors = map.Where(static part => part.Name == nameof(PlaceAnchor)).Select(static part => part[nameof(PlaceAnchor.Anchor)]);
        string[] gates = number == 1 ? ["next"] : ["next", "previous"];
        // Except compares as sets, so a name that several anchors of the map ask for is reported
        // once.
        foreach (string name in gates.Concat(anchors.OfType<string>()).Except(marks.Children.Select(NameOf)))
            fault(marks.File, marks.Line, $"nothing is called '{name}', and the map puts something there");
        foreach (string name in Words(switches[number - 1]).Except(Words(place["switches"] ?? "")))
            fault(place.File, place.Line, $"the story needs the switch '{name}'");
    }

    /// <summary>
    /// The names must agree with those that PlaceView.Anchor is asked for: a slot with number 12
    /// becomes "slot12", a gate goes by its target.
    /// </summary>
    static string NameOf(ContentNode mark) => mark.Name switch
    {
        "gate" => mark["to"] ?? "",
        "slot" => $"slot{mark["number"]}",
        _ => mark["name"] ?? "",
    };

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
