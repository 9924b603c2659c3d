using System.Xml;
using System.Xml.Linq;

namespace Glow;

/// <summary>XML from a server: no entity in it can reach a file or another server.</summary>
public static class XmlText
{
    static readonly XmlReaderSettings settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>The root element; none, after a warning, when the text is no XML or declares entities.</summary>
    public static XElement? Parse(string text)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), settings);
            return XDocument.Load(reader).Root;
        }
        catch (XmlException error)
        {
            Log.Warning("XML: " + error.Message);
            return null;
        }
    }
}
