/*
 * Moves one marked field or property between a record and its JSON object. The constructor settles
 * the name, the form that converts the type, and the value for a missing name; Write, Read and
 * Fits then only apply these choices.
 */
using System.Collections;
using System.Reflection;

namespace Glow;

/// <summary>One field of a record: its name in the text, its form, and the rules of its mark.</summary>
sealed class RecordField
{
    const int MostCounted = 1_000_000_000;

    readonly FieldInfo? field;
    readonly PropertyInfo? property;
    readonly string name;
    readonly JsonForm form;
    readonly JsonAttribute rules;
    readonly object? whenMissing;

    public RecordField(MemberInfo member, JsonAttribute rules, bool textsMayBeNone)
    {
        this.rules = rules;
        field = member as FieldInfo;
        property = member as PropertyInfo;
        name = rules.Name ?? member.Name;
        var type = field?.FieldType ?? property!.PropertyType;
        // A marked member whose type has no form stops the building of the whole table, not just a
        // later read.
        form = JsonForm.Of(type) ?? throw new InvalidOperationException($"{member.DeclaringType}.{member.Name}: {type} has no JSON form.");
        // KeptWhenMissing goes before the rules for texts, and those before the form's own choice.
        whenMissing = rules.KeptWhenMissing ? JsonForm.Keep
            : type == typeof(string) && (textsMayBeNone || rules.NoneWhenMissing) ? null
            : form.WhenMissing;
    }

    public void Write(object record, JsonObject json)
    {
        object? value = Get(record);
        if (value != null && (rules.AlwaysWritten || !form.IsDefault(value))) json.Add(name, form.Write(value));
    }

    public void Read(object record, JsonObject json, bool onlyPresent)
    {
        // C# null here means that the name is missing. A written JSON null is a value and goes to
        // the form, even when only present names count.
        var found = json[name];
        if (found == null && onlyPresent) return;
        object? value = found == null ? whenMissing
            : onlyPresent && rules.Merged ? form.Merge(Get(record), found)
            : form.Read(found);
        if (value != JsonForm.Keep) Set(record, rules.IsCount ? Sane(value) : value);
    }

    /// <summary>
    /// Clamps an int, so -5 becomes 0 and 2000000000 becomes 1000000000. A map is changed in place,
    /// value by value, over a copy of its keys; other types pass unchanged.
    /// </summary>
    static object? Sane(object? value)
    {
        if (value is int count) return Math.Clamp(count, 0, MostCounted);
        if (value is IDictionary counts)
            foreach (object key in counts.Keys.Cast<object>().ToArray()) counts[key] = Sane(counts[key]);
        return value;
    }

    public bool Fits(JsonObject json) => json[name] is not { } found || form.Fits(found);

    object? Get(object record) => field != null ? field.GetValue(record) : property!.GetValue(record);

    void Set(object record, object? value)
    {
        if (field != null) field.SetValue(record, value);
        else property!.SetValue(record, value);
    }
}
