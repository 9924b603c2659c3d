namespace Mirelglow;

/// <summary>Content must fill this field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Required : Attribute
{
    public readonly string? message;
    public readonly int requiredArrayLength = -1;
    public readonly bool isWarning;

    public Required() { }
    public Required(string message) => this.message = message;
    public Required(int requiredArrayLength) => this.requiredArrayLength = requiredArrayLength;
    public Required(string message, bool isWarning) => (this.message, this.isWarning) = (message, isWarning);
}

/// <summary>Content may leave this field empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Optional(string? message = null) : Attribute
{
    public readonly string? message = message;
}

/// <summary>Kept from earlier content; new content leaves this field empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Outdated(string? message = null) : Attribute
{
    public readonly string? message = message;
}

/// <summary>Content must fill one of the fields of each group.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class RequireAnyOfAttribute : Attribute
{
    public string[] groups { get; set; } = [];
}

/// <summary>An editor shows the field's parts as a table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GridAttribute : Attribute
{
    public readonly float width;
    public readonly string[] propertyNames = [];
    public readonly bool showTitles;

    public GridAttribute(float width, params string[] propertyNames) => (this.width, this.propertyNames) = (width, propertyNames);
    public GridAttribute(params string[] propertyNames) => this.propertyNames = propertyNames;
    public GridAttribute(Type type, bool showTitles) => this.showTitles = showTitles;
    public GridAttribute(float width, Type type, bool showTitles) => (this.width, this.showTitles) = (width, showTitles);
}

/// <summary>An editor shows a range between these limits.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MinMaxRangeAttribute(float minLimit, float maxLimit) : Attribute
{
    public readonly float minLimit = minLimit, maxLimit = maxLimit;
}

/// <summary>An editor shows the comment beside the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommentAttribute(string comment) : Attribute
{
    public readonly string comment = comment;
}

/// <summary>An editor shows the field but does not change it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadonlyAttribute : Attribute;
