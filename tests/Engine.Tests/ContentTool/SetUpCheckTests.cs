/*
 * Writes a template with a single MarkedPiece into a temporary content folder, runs SetUpCheck
 * over it and compares the printed report with the expected text. Each case supplies the XML
 * attributes of the piece, and null stands for an empty report. ContentTypes gets this assembly
 * and namespace, so that the element name leads to the class declared below.
 */
using ContentTool;

namespace Glow.Tests;

public class SetUpCheckTests
{
    const string Whole = """Part="." Corners="1; 2" Left="." """;

    [TestCase(Whole, null)]
    [TestCase("""Corners="1; 2" Right="." """, "needs 'Part'")]
    [TestCase("""Part="." Corners="1" Left="." """, "needs 2 entries in 'Corners'")]
    [TestCase("""Part="." Corners="1; 2" """, "needs one of 'Left', 'Right'")]
    [TestCase(Whole + """Complaint="upside down" """, "is not set up right: upside down")]
    [TestCase(Whole + """Old="." """, null)]
    public void What_a_template_forgot_is_told_with_its_line(string fields, string? expected)
    {
        var folder = Directory.CreateTempSubdirectory("set-up");
        try
        {
            // The piece stands after the first line break, hence the ":2:" in the expected text.
            File.WriteAllText(Path.Combine(folder.CreateSubdirectory("templates").FullName, "Thing.xml"),
                $"<object>\n<MarkedPiece {fields}/></object>");
            var content = new ContentFolder(folder.FullName, new ContentTypes((GetType().Assembly, GetType().Namespace!)));
            using var host = Host.Headless();
            var (report, told) = (new Report(folder.FullName), new StringWriter());
            new SetUpCheck(report).Run(content);
            report.Print(told);
            Assert.That(told.ToString().Trim(),
                Is.EqualTo(expected == null ? "" : $"{Path.Combine("templates", "Thing.xml")}:2: MarkedPiece {expected}"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}

/// <summary>
/// Whole sets neither Spare, FoundByItself, Old nor Wanted and still expects an empty report, while
/// Part is demanded without any attribute.
/// </summary>
public sealed class MarkedPiece : Component
{
    public SceneObject Part;
    public SceneObject? Spare;
    [Optional] public SceneObject FoundByItself;
    [Outdated] public SceneObject Old;
    [Required("only nice to have", isWarning: true)] public SceneObject? Wanted;
    [Required(2)] public List<int> Corners = [];
    [RequireAnyOf(groups = ["side"])] public SceneObject? Left, Right;
    public string? Complaint;

    /// <summary>
    /// Null means no complaint; other text is printed after "is not set up right: ".
    /// </summary>
    public string? GetIntegrityCheckError() => Complaint;
}
