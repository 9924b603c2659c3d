using System.Xml;

namespace Glow;

/// <summary>Takes one fault of the content: where it stands and what is wrong.</summary>
public delegate void ContentFault(string file, int line, string message);

/// <summary>Content that the game cannot use. The message has a line for each fault.</summary>
public sealed class ContentException(IReadOnlyCollection<string> faults) : Exception(string.Join('\n', faults))
{
    /// <summary>Runs something that reports faults, and throws when there were any.</summary>
    public static T Guard<T>(Func<ContentFault, T> read)
    {
        var faults = new List<string>();
        var result = read((file, line, message) => faults.Add($"{file}:{line}: {message}"));
        return faults.Count == 0 ? result : throw new ContentException(faults);
    }
}

/// <summary>An element of a content file as it stands there.</summary>
public sealed class ContentNode
{
    public required string Name { get; init; }
    public required string File { get; init; }
    public required int Line { get; init; }
    public List<ContentAttribute> Attributes { get; } = [];
    public List<ContentNode> Children { get; } = [];

    public string? this[string attribute]
    {
        get
        {
            foreach (var candidate in Attributes)
                if (candidate.Name == attribute) return candidate.Text;
            return null;
        }
    }

    /// <summary>The root element of an XML file, or null when the file is unreadable.</summary>
    public static ContentNode? Read(string file, ContentFault fault)
    {
        using XmlReader reader = XmlReader.Create(file, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
        var place = (IXmlLineInfo)reader;
        var open = new Stack<ContentNode>();
        ContentNode? root = null;
        try
        {
            while (reader.Read())
            {
                if (reader.NodeType == XmlNodeType.EndElement)
                    open.Pop();
                else if (reader.NodeType == XmlNodeType.Text)
                    fault(file, place.LineNumber, $"text between elements: '{reader.Value.Trim()}'");
                if (reader.NodeType != XmlNodeType.Element) continue;
                var node = new ContentNode { Name = reader.Name, File = file, Line = place.LineNumber };
                bool isClosed = reader.IsEmptyElement;
                while (reader.MoveToNextAttribute())
                    node.Attributes.Add(new ContentAttribute(reader.Name, reader.Value, place.LineNumber));
                if (open.TryPeek(out var parent)) parent.Children.Add(node);
                root ??= node;
                if (!isClosed) open.Push(node);
            }
        }
        catch (XmlException error)
        {
            fault(file, error.LineNumber, error.Message);
            return null;
        }
        return root;
    }
}

public readonly record struct ContentAttribute(string Name, string Text, int Line);
