using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Mirelglow.Backend;

/// <summary>The file of what the server hands out. Each service reads its section at the start; whatever nobody read is a fault.</summary>
sealed class Catalogue
{
    const string FileName = "catalogue.xml";

    /// <summary>
    /// Another for each text. Games hear of it with every ping, and ask anew for what they have been told when it changes.
    /// </summary>
    public int Version { get; }

    readonly string source;
    readonly XElement root;
    readonly List<(int Line, string Message)> faults = [];
    readonly Dictionary<XElement, Entry> entries = [];

    Catalogue(string source, string text)
    {
        this.source = source;
        // Never 0, by which games mean that they know nothing.
        Version = 1 + (BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(text))) & 0x3FFF_FFFF);
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
            root = XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new StartFailure($"{source}:{error.LineNumber}: {error.Message}");
        }
    }

    public static Catalogue Find(string? folder, ServerOptions options)
    {
        if (options.Catalogue is { } text) return new Catalogue(FileName, text);
        if (folder != null && Path.Combine(folder, FileName) is var file && File.Exists(file))
            return new Catalogue(file, File.ReadAllText(file));
        using var own = new StreamReader(typeof(Catalogue).Assembly.GetManifestResourceStream(FileName)!);
        return new Catalogue(FileName, own.ReadToEnd());
    }

    /// <summary>One that is missing reads as an empty one.</summary>
    public Entry Section(string name) => EntryOf(root).Child(name) ?? EntryOf(new XElement(name));

    public Entry EntryOf(XElement element)
    {
        if (!entries.TryGetValue(element, out var entry)) entries[element] = entry = new Entry(this, element);
        return entry;
    }

    public void Fault(IXmlLineInfo place, string message) => faults.Add((place.LineNumber, message));

    /// <summary>After all services have read their sections.</summary>
    /// <exception cref="StartFailure">Lists every fault as file:line.</exception>
    public void Check()
    {
        foreach (var entry in entries.Values) entry.ReportUnread();
        if (faults.Count > 0)
            throw new StartFailure(
                string.Join('\n', faults.OrderBy(fault => fault.Line).Select(fault => $"{source}:{fault.Line}: {fault.Message}")));
    }
}
