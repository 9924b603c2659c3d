namespace Mirelglow;

/// <summary>Numbered like <see cref="JsonKind"/>.</summary>
public enum FormValueType { String = 0, Number = 1, Ulong = 2, Long = 3, Object = 4, Array = 5, Boolean = 6, Null = 7 }

public static class FormValueTypeExtension
{
    public static FormValueType ToFormValue(this JsonKind kind) => Enum.IsDefined(kind) ? (FormValueType)kind : FormValueType.Object;
    public static JsonKind ToJsonKind(this FormValueType type) => Enum.IsDefined(type) ? (JsonKind)type : JsonKind.Object;
}

/// <summary>One value of a form. Setting it replaces what this wrapper holds, not what stands in its parent.</summary>
public sealed class FormValue(JsonValue value)
{
    public FormValue(FormObject obj) : this(obj.GetInternal()) { }
    public FormValue(FormArray array) : this(array.GetInternal()) { }

    public FormValueType Type => value.Kind.ToFormValue();

    /// <summary>The object or array that it was taken from; none at the top.</summary>
    public FormValue? Parent { get; set; }

    public string? Str { get => value.AsString; set => Replace(value); }
    public double Number { get => value.AsNumber; set => Replace(value); }
    public bool Boolean { get => value.AsBoolean; set => Replace(value); }
    public FormObject? Obj { get => value.AsObject is { } obj ? new(obj) : null; set => Replace(value?.GetInternal()); }
    public FormArray? Array { get => value.AsArray is { } array ? new(array) : null; set => Replace(value?.GetInternal()); }

    void Replace(JsonValue? other) => value = other ?? JsonValue.Null;

    public JsonValue GetInternal() => value;
    public override string ToString() => value.ToString();
}
