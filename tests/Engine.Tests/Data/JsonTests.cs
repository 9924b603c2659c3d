/*
 * Pins the exact text that JSON values are written as, what the getters answer for missing or
 * unfitting values, and how the parser refuses bad input. The layout test also parses its text and
 * writes it again, which must change nothing. A refused text gives null and an error in the log,
 * which CaughtErrors collects.
 */
namespace Glow.Tests;

public class JsonTests
{
    [Test]
    public void The_layout_is_fixed_because_hashes_cover_it()
    {
        // 0.1f shows its widened value with 15 digits, 0.100000001490116, while 1.25f is exact.
        // The characters é and 7f are escaped, but not ~, which is 7e.
        var json = new JsonObject
        {
            ["a\"b"] = "é \"\\/\b\f\n\r\t\u007f~",
            ["numbers"] = new JsonArray { 1, -2.5, 0.1f, 1.25f, ulong.MaxValue, long.MinValue, 1e20, true, null },
            ["rows"] = new JsonArray { new JsonObject { ["x"] = new JsonObject { ["y"] = new JsonArray() } }, new JsonObject() },
            ["none"] = new JsonObject(),
        };
        // Setting a name again must keep its place, so it still comes first in the text.
        json["a\"b"] = json["a\"b"];
        Assert.That(json.ToString(), Is.EqualTo(
            "{\n\t\"a\\\"b\":\"\\u00e9 \\\"\\\\/\\b\\f\\n\\r\\t\\u007f~\",\n" +
            "\t\"numbers\":[1,-2.5,0.100000001490116,1.25,18446744073709551615,-9223372036854775808,1E+20,true,null],\n" +
            "\t\"rows\":[\n\t{\n\t\t\"x\":\n\t\t{\n\t\t\t\"y\":[]\n\t\t}\n\t},\t{\t}],\n" +
            "\t\"none\":\t{\t}\n}"));
        Assert.That(JsonValue.Parse(json.ToString())!.ToString(), Is.EqualTo(json.ToString()));
    }

    [Test]
    public void Readers_answer_for_missing_names_and_other_kinds()
    {
        // Apostrophes stand for quotation marks. The value of 'text' holds a raw line break, which
        // strict JSON forbids and this parser accepts.
        var json =
            JsonObject.Parse("{'whole':4294967298,'part':5.0,'text':'line\ntwo','null':null,'big':1e3,'a':1,'a':2}".Replace('\'', '"'))!;
        // 4294967298 is 2^32 + 2, of which GetInt keeps the lower 32 bits, 2. The 5.0 is written
        // with a fraction and gives 0.
        Assert.That((json.GetInt("whole"), json.GetLong("whole"), json.GetInt("part"), json.GetInt("null"), json.GetInt("-")),
            Is.EqualTo((2, 4294967298L, 0, 0, 0)));
        // Only the missing name gives NaN; a text gives 0.
        Assert.That((json.GetNumber("whole"), json.GetNumber("big"), json.GetNumber("text"), json.GetNumber("-")),
            Is.EqualTo((4294967298d, 1000d, 0d, double.NaN)));
        // GetString tells a missing name, which gives empty text, from a value of another kind,
        // which gives null.
        Assert.That((json.GetString("-"), json.GetString("whole"), json.GetStringOrNone("-"), json.GetBoolean("whole")),
            Is.EqualTo(("", (string?)null, (string?)null, false)));
        // Of two equal names the last one wins, and they count once, which makes 6.
        Assert.That((json.GetString("text")!.Contains('\n'), json.GetObject("text"), json.GetInt("a"), json.Count),
            Is.EqualTo((true, (JsonObject?)null, 2, 6)));
    }

    [TestCase("{", ExpectedResult = 1)]
    [TestCase("{\"a\":1,}", ExpectedResult = 1)]
    [TestCase("{\"a\":1} x", ExpectedResult = 1)]
    [TestCase("\"\\ud8", ExpectedResult = 1)]
    [TestCase("nul", ExpectedResult = 1)]
    [TestCase("-", ExpectedResult = 1)]
    [TestCase("[1]", ExpectedResult = 1)]
    [TestCase("", ExpectedResult = 0)]
    public int Text_that_holds_no_object_logs_one_error_and_gives_none(string text)
    {
        using var errors = new CaughtErrors();
        // Empty text is no error and gives an object; "[1]" is sound JSON but no object, so it is
        // refused like the broken ones.
        Assert.That(JsonObject.Parse(text) == null, Is.EqualTo(text != ""));
        return errors.Lines.Count;
    }

    [Test]
    public void A_hostile_depth_is_refused()
    {
        using var errors = new CaughtErrors();
        // A reader that calls itself for each bracket would overflow the stack, which ends the
        // whole process and can't be caught.
        Assert.That(JsonValue.Parse(new string('[', 1_000_000)), Is.Null);
    }
}
