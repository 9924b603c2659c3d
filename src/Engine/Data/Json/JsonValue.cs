using System.Globalization;

namespace Glow;

/// <summary>The kinds of a JSON value. Whole numbers stay exact; only a fraction or an exponent makes a Number.</summary>
public enum JsonKind { String, Number, Ulong, Long, Object, Array, Boolean, Null }

/// <summary>
/// One JSON value. Plain values never change and convert from C# values by themselves:
/// <c>json["gold"] = 5;</c>. A reader that asks for another kind gets that kind's zero, never an exception.
/// </summary>
public class JsonValue
{
    public static readonly JsonValue Null = new(JsonKind.Null);
    static readonly JsonValue True = new(JsonKind.Boolean, 1), False = new(JsonKind.Boolean, 0);

    readonly string? text;
    readonly long bits;

    protected JsonValue(JsonKind kind, long bits = 0, string? text = null)
    {
        Kind = kind;
        this.bits = bits;
        this.text = text;
    }

    public JsonKind Kind { get; }

    public string? AsString => text;
    public bool AsBoolean => Kind == JsonKind.Boolean && bits != 0;
    public long AsLong => Kind is JsonKind.Long or JsonKind.Ulong ? bits : 0;
    public ulong AsUlong => unchecked((ulong)AsLong);

    /// <summary>The low 32 bits of a whole number.</summary>
    public int AsInt => unchecked((int)AsLong);

    public double AsNumber => Kind switch
    {
        JsonKind.Number => BitConverter.Int64BitsToDouble(bits),
        JsonKind.Long => bits,
        JsonKind.Ulong => (ulong)bits,
        _ => 0,
    };

    public JsonObject? AsObject => this as JsonObject;
    public JsonArray? AsArray => this as JsonArray;

    public static implicit operator JsonValue(string? value) => value == null ? Null : new(JsonKind.String, 0, value);
    public static implicit operator JsonValue(bool value) => value ? True : False;
    public static implicit operator JsonValue(int value) => new(JsonKind.Long, value);
    public static implicit operator JsonValue(long value) => new(JsonKind.Long, value);
    public static implicit operator JsonValue(ulong value) => new(JsonKind.Ulong, unchecked((long)value));
    public static implicit operator JsonValue(float value) => (double)value;
    public static implicit operator JsonValue(double value) => new(JsonKind.Number, BitConverter.DoubleToInt64Bits(value));

    /// <summary>Reads any JSON text. The empty text is an empty object; text that is no JSON logs one error and gives none.</summary>
    /// <param name="source">What the text is, for that error.</param>
    public static JsonValue? Parse(string? json, string source = "A text") => json == null ? null : JsonReader.Read(json, source);

    /// <summary>The JSON text, in the one layout that hashes and signatures cover.</summary>
    public override string ToString() => JsonWriter.Write(this);

    internal string NumberText()
    {
        double number = AsNumber;
        if (double.IsFinite(number)) return number.ToString("G15", CultureInfo.InvariantCulture);
        Log.Error($"JSON: {number} has no written form, 0 is written instead");
        return "0";
    }
}
