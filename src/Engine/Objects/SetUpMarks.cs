namespace Glow;

// Marks on the fields of components. Only the content check reads them, never the running game.

/// <summary>Content must set the field. A reference whose type is not nullable needs no mark: it is required anyway.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Required : Attribute
{
    public readonly string? message;

    /// <summary>The list must have so many entries; -1 for any number but none.</summary>
    public readonly int requiredArrayLength = -1;

    /// <summary>A gap is told, but does not fail the build.</summary>
    public readonly bool isWarning;

    public Required() { }
    public Required(int requiredArrayLength) => this.requiredArrayLength = requiredArrayLength;
    public Required(string message, bool isWarning = false) => (this.message, this.isWarning) = (message, isWarning);
}

/// <summary>Content may leave the field empty although its type is not nullable: the component then finds its own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Optional(string? message = null) : Attribute
{
    public readonly string? message = message;
}

/// <summary>Kept for old templates: never required, and told when content still sets it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Outdated(string? message = null) : Attribute
{
    public readonly string? message = message;
}

/// <summary>Of all fields that name the same group, content must set at least one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequireAnyOfAttribute : Attribute
{
    public string[] groups { get; set; } = [];
}

/// <summary>The content check does not ask this <c>GetIntegrityCheckError</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NotCheckedAttribute : Attribute;

/// <summary>Says how a tool that edits content should show the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class FieldLookAttribute : Attribute;

/// <summary>A list of records, shown as a table with these columns.</summary>
public sealed class GridAttribute(float width, params string[] propertyNames) : FieldLookAttribute
{
    public readonly float width = width;
    public readonly string[] propertyNames = propertyNames;
    public readonly bool showTitles;

    public GridAttribute(params string[] propertyNames) : this(0, propertyNames) { }
    public GridAttribute(Type type, bool showTitles) : this(0, type, showTitles) { }
    public GridAttribute(float width, Type type, bool showTitles) : this(width) => this.showTitles = showTitles;
}

/// <summary>Two numbers, a least and a greatest, that stay within these limits.</summary>
public sealed class MinMaxRangeAttribute(float minLimit, float maxLimit) : FieldLookAttribute
{
    public readonly float minLimit = minLimit, maxLimit = maxLimit;
}

/// <summary>Words beside the field.</summary>
public sealed class CommentAttribute(string comment) : FieldLookAttribute
{
    public readonly string comment = comment;
}

/// <summary>Shown, but not to be changed by hand.</summary>
public sealed class ReadonlyAttribute : FieldLookAttribute;
