using System.Xml;
using System.Xml.Linq;

namespace ContentTool;

/// <summary>Collects the faults of all content, so that one run shows them all.</summary>
public sealed class Report(string root)
{
    readonly SortedSet<(string File, int Line, string Message)> faults = [], advice = [];

    public int Count { get { lock (faults) return faults.Count; } }

    public void Error(string file, int line, string message)
    {
        lock (faults)
            faults.Add((Path.GetRelativePath(root, file), line, message));
    }

    public void Error(string file, XObject node, string message) => Error(file, ((IXmlLineInfo)node).LineNumber, message);

    /// <summary>Worth a look, but no fault: the build goes on.</summary>
    public void Advise(string file, int line, string message) => advice.Add((Path.GetRelativePath(root, file), line, message));

    public void PrintAdvice(TextWriter writer)
    {
        foreach (var (file, line, message) in advice) writer.WriteLine($"{file}, line {line}: {message}");
    }

    public void Print(TextWriter writer)
    {
        foreach (var (file, line, message) in faults) writer.WriteLine($"{file}:{line}: {message}");
    }
}
