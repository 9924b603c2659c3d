/*
 * Compiles small C# samples in memory and runs TextKeyAnalyzer over them to see which text keys it
 * reports. Each case puts one member in place of SAMPLE in Frame, which supplies the marked
 * methods, fields and parameters that the samples use. KeyList gives the analyzer the known keys
 * as an additional file. The strings after a sample are the keys that the reports must quote;
 * without any, the sample must pass.
 */
using System.Collections.Immutable;
using CodeCheck;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Glow.Tests;

public class TextKeyAnalyzerTests
{
    /// <summary>
    /// Units asks for two endings: "Hour" needs HourNom and HourPlu, which are both listed, while
    /// "Day" is reported twice. Frame itself must cause no report, since it is part of the cases
    /// that expect none.
    /// </summary>
    const string Frame = """
        using System; using Glow;
        static class Localization { public static string Get([TextKey] string key) => key; public static bool Has(string key) => true; }
        record Line([TextKey] string Key);
        class Shop(bool isOpen, string name)
        {
            static string Units([TextKey("Nom", "Plu")] string word) => Localization.Get(word + "Nom");
            [TextKey] string title = "Play";
            SAMPLE
        }
        """;

    /// <summary>
    /// A part known only at run time becomes "*" and may match any text: name + "Descr" fits
    /// BookDescr, but "*Desc" fits no key. A key that Has has tested in the condition may be passed
    /// to Get. A variable without the [TextKey] mark is reported by its own name, as with key and
    /// word.
    /// </summary>
    [TestCase("""void Show() => Localization.Get("Play");""")]
    [TestCase("""void Show() => Localization.Get("Plai");""", "Plai")]
    [TestCase("""void Show() => Localization.Get(isOpen ? "Play" : "Plai");""", "Plai")]
    [TestCase("""void Show() => Localization.Get(name switch { "a" => "Plai", _ => "Play" });""", "Plai")]
    [TestCase("""void Show() { string key = "Play"; if (isOpen) key = "Plai"; Localization.Get(key); }""", "Plai")]
    [TestCase("""void Show() => Localization.Get(name + (isOpen ? "Descr" : "Desc"));""", "*Desc")]
    [TestCase("""void Show(int day) => Localization.Get($"Day{day + 1}Titel");""", "Day*Titel")]
    [TestCase("""void Show(int day) => Localization.Get("Day" + day + "Title");""")]
    [TestCase("""void Show() => Localization.Has("Plai");""")]
    [TestCase("""string Show() => Localization.Has("Plai") ? Localization.Get("Plai") : "";""")]
    [TestCase("""void Show() => Units("Hour");""")]
    [TestCase("""void Show() => Units("Day");""", "DayNom", "DayPlu")]
    [TestCase("""void Show() => title = "Plai";""", "Plai")]
    [TestCase("""Line Show() => new("Plai");""", "Plai")]
    [TestCase("""string Show(Line line) => Localization.Get(line.Key);""")]
    [TestCase("""[TextKey] static readonly string[] words = ["Play", "Plai"];""", "Plai")]
    [TestCase("""[TextKey] string Word => "Plai";""", "Plai")]
    [TestCase("""string Show(string key) => Localization.Get(key);""", "key")]
    [TestCase("""string word = ""; string Show() => Localization.Get(word);""", "word")]
    public async Task A_mistyped_key_does_not_compile(string sample, params string[] faults)
    {
        // The runtime lists here the assemblies that the test process can load, so the samples
        // compile against the same ones.
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(static path => MetadataReference.CreateFromFile(path));
        var code = CSharpCompilation.Create("Sample", [CSharpSyntaxTree.ParseText(Frame.Replace("SAMPLE", sample))], libraries,
            new(OutputKind.DynamicallyLinkedLibrary));
        // The sample has to be valid C# first, or a slip in it could be taken for a result of the
        // analyzer. Warnings are let through.
        Assert.That(code.GetDiagnostics().Where(static fault => fault.Severity == DiagnosticSeverity.Error), Is.Empty);
        var check = code.WithAnalyzers([new TextKeyAnalyzer()], new AnalyzerOptions([new KeyList()]));
        // The key is the text between the first two single quotes of a message. The order of the
        // reports doesn't matter, but their number does.
        Assert.That((await check.GetAnalyzerDiagnosticsAsync()).Select(static fault => fault.GetMessage().Split('\'')[1]), Is.EquivalentTo(faults));
    }

    sealed class KeyList : AdditionalText
    {
        public override string Path => "obj/TextKeys.txt";

        public override SourceText GetText(CancellationToken cancel) =>
            SourceText.From("Play\nBookDescr\nDay1Title\nHourNom\nHourPlu");
    }
}
