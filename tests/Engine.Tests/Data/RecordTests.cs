/*
 * Checks how records are written as JSON from their marked members and read back. Level, the
 * shapes and Save are samples that combine numbers, enums, dates, nested records, tagged classes,
 * lists and maps. The tests go from left-out defaults and missing names over a full round trip to
 * faulty input, and end with a reader that merges into an existing record.
 */
namespace Glow.Tests;

public class RecordTests
{
    public enum Status { Unknown, Locked, Done }

    public sealed class Level : IRecord
    {
        [Json] public int MaxScores, TimesFailed;
        [Json] public Status state;
        [Json] public int? stars;
        [Json(AlwaysWritten = true)] public int index;
        [Json] public float factor = 1.25f;
        [Json] public bool open = true;
        [Json] public string? author;
        [Json] public List<Status> seen = [];
        [Json] public Level? next;
        [Json] public DateTime started;
        /// <summary>
        /// Has no [Json] mark, so the 9 that the first test gives it must not show in the text.
        /// </summary>
        public int notSaved = 3;
    }

    [Tagged, DecodedBy<ShapeDecoder>]
    public abstract class Shape : IRecord
    {
        [Json] public string? name;
    }

    public sealed class Square : Shape
    {
        [Json] public int side;
        /// <summary>
        /// Compares the side alone, so a nameless Square of side 4 finds the map entry whose key
        /// was written with a name.
        /// </summary>
        public override bool Equals(object? other) => other is Square square && square.side == side;
        public override int GetHashCode() => side;
    }

    /// <summary>
    /// The tag "_t" in the JSON holds "Ring" instead of the class name.
    /// </summary>
    [Tagged("Ring")] public sealed class Circle : Shape, IAfterReading
    {
        [Json] public float radius = 2;
        public bool wasRead;
        public void OnDeserialized() => wasRead = true;
    }

    /// <summary>
    /// The decoder knows this class, but it is no Shape, so its tag gives null in a list of shapes.
    /// </summary>
    public sealed class Stranger : IRecord;
    public sealed class ShapeDecoder() : RecordDecoder(typeof(Square), typeof(Circle), typeof(Stranger));

    /// <summary>
    /// A missing text reads as null here, while Level, without this mark, gets an empty one.
    /// </summary>
    [MissingTextsAreNone]
    public sealed class Save : IRecord
    {
        [Json] public string? uid;
        [Json] public List<Shape?> shapes = [];
        [Json] public Dictionary<Status, int> counts = [];
        [Json(Merged = true)] public OrderedDictionary<int, Level> levels = [];
        [Json(Merged = true)] public Level? last;
        [Json] public Dictionary<Shape, int> keyed = [];
        [Json] public HashSet<Status> marks = [];
        [Json] string? Name { get; set; } = "me";
    }

    [Test]
    public void Defaults_are_left_out_and_missing_names_reset_all_but_fractions_dates_and_lists()
    {
        // What counts is the zero of the type, not the initial value: factor and open are written
        // although they are unchanged, and stars is left out at 0. The index is written in spite
        // of its 0, and so is the empty list.
        Assert.That(new Level { stars = 0, notSaved = 9 }.Serialize(),
            Is.EqualTo("{\n\t\"index\":0,\n\t\"factor\":1.25,\n\t\"open\":true,\n\t\"seen\":[]\n}"));

        var level = new Level
        {
            MaxScores = 5, state = Status.Done, stars = 3, author = "x", seen = [Status.Done], next = new(), started = new(2031, 5, 4),
        };
        // An empty object means that all names are missing. Even open becomes false, against its
        // initial value, while the fraction, the list, the nested record and the date stay.
        level.ReadJson([]);
        Assert.That((level.MaxScores, level.state, level.stars, level.factor, level.open, level.author),
            Is.EqualTo((0, Status.Unknown, (int?)null, 1.25f, false, "")));
        Assert.That((level.seen.Count, level.next != null, level.started.Year), Is.EqualTo((1, true, 2031)));
    }

    [Test]
    public void A_record_reads_back_as_it_was_written()
    {
        var save = new Save
        {
            shapes = [new Square { side = 2, name = "a \"b\"" }, null, new Circle { radius = 0.5f, name = "c" }],
            counts = { [Status.Done] = 0, [Status.Locked] = 7 },
            levels = { [12] = new() { author = "", stars = 2, started = new(2031, 12, 4, 15, 6, 7) }, [3] = new() { author = "" } },
            keyed = { [new Square { side = 4, name = "k" }] = 1 },
            marks = [Status.Done],
        };
        string text = save.Serialize();
        var back = Save.Deserialize(text)!;
        Assert.That(back.Serialize(), Is.EqualTo(text));
        // The date is written with the month first. A zero inside a map is written, unlike a zero
        // field.
        Assert.That(text,
            Does.Contain("\"_t\":\"Ring\"").And.Contain("12/04/2031 15:06:07").And.Contain("\"Done\":0").And.Contain("\"Name\":\"me\""));
        Assert.That(((Circle)back.shapes[2]!).wasRead);
        Assert.That(back.levels.Keys, Is.EqualTo(new[] { 12, 3 }), "the order of a map stays");
        Assert.That(back.keyed[new Square { side = 4 }], Is.EqualTo(1));
        // The tag comes before the other names of a shape.
        Assert.That((back.uid, save.shapes[0]!.SerializeJson().First().Key), Is.EqualTo(((string?)null, "_t")));
    }

    [Test]
    public void Unknown_names_and_tags_are_reported_and_reading_goes_on()
    {
        using var errors = new CaughtErrors();
        var save = Save.Deserialize("""
            {
              "counts":{"Done":1,"Lost":2,"2":3},
              "shapes":[{"_t":"square"},{"_t":"Stranger"},{"_t":"Square","side":"x"},5],
              "levels":{"+7":{"state":"1"},"x":{"state":"done"},"8":1}
            }
            """)!;
        // "2" is read as the number of Done and replaces the 1 from before with 3. The unknown
        // "Lost" falls back to Unknown and keeps its 2.
        Assert.That(save.counts, Is.EqualTo(new Dictionary<Status, int> { [Status.Done] = 3, [Status.Unknown] = 2 }));
        // Tags are case-sensitive, so "square" gives null. A Square with an unreadable side is
        // still a Square, and each bad entry keeps its place as null.
        Assert.That(save.shapes.Select(shape => shape?.GetType()), Is.EqualTo(new[] { null, null, typeof(Square), null }));
        // The key "+7" is read as 7 and the state "1" as Locked. The key "x" becomes 0, and the
        // entry "8" is dropped because its value is no object.
        Assert.That(save.levels.Select(entry => (entry.Key, entry.Value.state)),
            Is.EqualTo(new[] { (7, Status.Locked), (0, Status.Unknown) }));
        // The shape's error comes first although counts stands first in the text: the order is
        // that of the fields in Save.
        Assert.That(errors.Lines,
            Is.EqualTo(new[]
            {
                "Unknown type hint square", "Enum parse error 'Lost' is no Status", "Enum parse error 'done' is no Status",
            }));
    }

    [Test]
    public void The_append_reader_changes_only_what_is_present()
    {
        var save = new Save
        {
            uid = "a", counts = { [Status.Done] = 1 }, levels = { [1] = new(), [2] = new() }, last = new() { MaxScores = 5, index = 1 },
        };
        // counts isn't Merged, so its one new entry replaces the old one. In the Merged levels and
        // last, only the named values change: level 1 and the MaxScores of 5 remain.
        save.DeserializeJsonAppend(JsonObject.Parse("""{"counts":{"Locked":2},"levels":{"2":{"index":9}},"last":{"index":2}}"""));
        Assert.That((save.uid, save.counts.Count, save.levels.Count, save.levels[2].index), Is.EqualTo(("a", 1, 2, 9)));
        Assert.That((save.last!.MaxScores, save.last.index), Is.EqualTo((5, 2)));
    }
}
