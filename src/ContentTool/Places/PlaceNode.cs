using System.Globalization;
using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>An element of a place's text. It inherits the attributes of each &lt;with&gt; round it, and reports its own faults.</summary>
sealed class PlaceNode(ContentNode node, Report report, PlaceNode? with = null)
{
    readonly HashSet<string> asked = [];

    public string Name => node.Name;
    public int Line => node.Line;

    /// <summary>Its elements, with those of each &lt;with&gt; in its place.</summary>
    public IReadOnlyList<PlaceNode> Children => field ??= [.. node.Children
        .Select(child => new PlaceNode(child, report, Name == "with" ? this : null))
        .SelectMany(child => child.Name == "with" ? child.Children : [child])];

    PlaceNode? With => with;

    public IEnumerable<PlaceNode> Layer(string name) => Children.Where(child => child.Name == name).SelectMany(layer => layer.Children);

    public string? Text(string key) => Own(key) ?? with?.Text(key);
    public string[] Words(string key) => Split(Text(key));

    /// <summary>Its own words and those of each &lt;with&gt;: conditions add up.</summary>
    public IEnumerable<string> AllWords(string key) => Split(Own(key)).Concat(with?.AllWords(key) ?? []);

    public float[] Numbers(string key) => [.. Words(key).Select(word =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : Fault($"{key}: '{word}' is no number", 1f))];

    public float Number(string key, float otherwise) => Numbers(key) is [var number, ..] ? number : otherwise;

    /// <summary>A distance that must be given. Far too small ones would sow without end.</summary>
    public float Distance(string key) =>
        Number(key, 0) is >= 4 and var distance ? distance : Fault($"<{Name}> needs {key}, 4 or more", 100f);

    /// <summary>Two numbers; one stands for both.</summary>
    public Vector2 Pair(string key, Vector2 otherwise) =>
        Numbers(key) is { Length: > 0 } numbers ? new(numbers[0], numbers[^1]) : otherwise;

    public Vector2[] Points(string key, int least = 1)
    {
        float[] numbers = Numbers(key);
        return numbers.Length % 2 == 0 && numbers.Length >= least * 2
            ? [.. numbers.Chunk(2).Select(pair => new Vector2(pair))]
            : Fault<Vector2[]>($"<{Name}> needs {key}: x and y of {least} or more points", [new(0, 0), new(100, 0), new(0, 100)]);
    }

    public Vector2 Point(string key) => Points(key)[0];

    public SKColor Color(string key) =>
        Text(key) is not { } text ? SKColors.White
        : SKColor.TryParse(text, out var color) ? color : Fault($"{key}: '{text}' is no colour, write #rrggbb", SKColors.White);

    /// <summary>One of the words; the first when the attribute is missing.</summary>
    public string Choice(string key, params string[] known) =>
        Text(key) is not { } word ? known[0]
        : known.Contains(word) ? word : Fault($"{key}: unknown '{word}', known are {string.Join(", ", known.Except([""]))}", known[0]);

    public IEnumerable<string> Keys => node.Attributes.Select(attribute => attribute.Name);

    public void Fault(string message) => report.Error(node.File, Line, message);

    /// <summary>Reports, and answers something with which the work can go on to find further faults.</summary>
    public T Fault<T>(string message, T standIn)
    {
        Fault(message);
        return standIn;
    }

    /// <summary>After the work: an attribute that nobody has asked for is misspelt or in the wrong place.</summary>
    public void ReportUnread()
    {
        for (var reader = this; reader != null; reader = reader.With)
            foreach (string key in reader.Keys.Except(reader.asked)) reader.Fault($"'{key}' means nothing on this <{reader.Name}>");
        foreach (var child in Children) child.ReportUnread();
    }

    string? Own(string key)
    {
        asked.Add(key);
        return node[key];
    }

    static string[] Split(string? text) => (text ?? "").Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
}
