/*
 * Reads the public fields of every component by reflection and reports those that are not filled
 * as their attributes or types ask. Run sends each component through three passes: single fields,
 * groups of which one must be set, and the component's own check. All passes report through Tell,
 * which makes a message either a fault or mere advice.
 */
using System.Collections;
using System.Reflection;
using Glow;

namespace ContentTool;

/// <summary>
/// Finds what templates and scenes forgot: references that may not be empty, what the marks on fields ask for, and
/// whatever a component's own <c>GetIntegrityCheckError</c> answers.
/// </summary>
public sealed class SetUpCheck(Report report)
{
    /// <summary>
    /// Kept for the whole run because it caches what it learns about types; it is not made for use
    /// by several threads at once.
    /// </summary>
    readonly NullabilityInfoContext nullability = new();

    /// <summary>Makes every template and scene once, without hooks, in the running host.</summary>
    public void Run(ContentFolder content)
    {
        foreach (var (component, node) in content.MakeAllComponents())
        {
            CheckFields(component, node);
            CheckGroups(component, node);
            AskComponent(component, node);
        }
    }

    void CheckFields(Component component, ContentNode node)
    {
        foreach (var field in FieldsOf(component))
        {
            object? value = field.GetValue(component);
            string name = $"'{field.Name}'";
            // The first case that fits wins: an outdated field is never asked for, and a Required
            // one is judged by its attribute, not by its type.
            if (field.GetCustomAttribute<Outdated>() is { } outdated)
            {
                if (IsSet(value)) Tell(node, $"still sets the outdated {name}", outdated.message, isWarning: true);
            }
            else if (field.GetCustomAttribute<Required>() is { } required)
            {
                // A negative length asks for no count. With a length of 3, both two entries and a
                // null value give "needs 3 entries", since a null count differs from 3.
                if (required.requiredArrayLength >= 0 && (value as ICollection)?.Count != required.requiredArrayLength)
                    Tell(node, $"needs {required.requiredArrayLength} entries in {name}", required.message, required.isWarning);
                else if (!IsSet(value))
                    Tell(node, $"needs {name}", required.message, required.isWarning);
            }
            else if (value == null && IsNeededReference(field))
                Tell(node, $"needs {name}");
        }
    }

    /// <summary>
    /// Only fields of Entity types declared without a question mark are needed by themselves.
    /// Fields marked RequireAnyOf are left to CheckGroups, which accepts a group with some of them
    /// empty.
    /// </summary>
    bool IsNeededReference(FieldInfo field) =>
        field.FieldType.IsAssignableTo(typeof(Entity)) && nullability.Create(field).ReadState == NullabilityState.NotNull
        && !field.IsDefined(typeof(Optional)) && !field.IsDefined(typeof(RequireAnyOfAttribute));

    void CheckGroups(Component component, ContentNode node)
    {
        // A field that names several groups appears in each of them and can satisfy them all.
        var groups =
            from field in FieldsOf(component)
            from name in field.GetCustomAttribute<RequireAnyOfAttribute>()?.groups ?? []
            group field by name;
        foreach (var fields in groups)
            if (!fields.Any(field => IsSet(field.GetValue(component))))
                Tell(node, $"needs one of {string.Join(", ", fields.Select(field => $"'{field.Name}'"))}");
    }

    void AskComponent(Component component, ContentNode node)
    {
        const BindingFlags Any = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;
        // Only an overload without parameters is asked, and only a non-empty string counts as an
        // error. Its line breaks become semicolons to keep the report at one line per fault.
        if (component.GetType().GetMethod("GetIntegrityCheckError", Any, []) is { } check && !check.IsDefined(typeof(NotCheckedAttribute))
            && check.Invoke(component, []) is string { Length: > 0 } error)
            Tell(node, "is not set up right", error.Trim().ReplaceLineEndings(";"));
    }

    static IEnumerable<FieldInfo> FieldsOf(Component component) =>
        component.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => !field.IsDefined(typeof(NotStoredAttribute)));

    /// <summary>
    /// Numbers and booleans count as set even at zero or false; only null, empty text and empty
    /// collections do not.
    /// </summary>
    static bool IsSet(object? value) => value is not (null or "" or ICollection { Count: 0 });

    void Tell(ContentNode node, string what, string? why = null, bool isWarning = false)
    {
        string message = $"{node.Name} {what}{(why == null ? "" : ": " + why)}";
        if (isWarning) report.Advise(node.File, node.Line, message);
        else report.Error(node.File, node.Line, message);
    }
}
