namespace Mirelglow;

/// <summary>Its sprite may be replaced by artists.</summary>
public sealed class SelectionObject : Component;

/// <summary>The children are listed by name.</summary>
public sealed class SceneObjectsAlphaNumericSort : Component;

/// <summary>An outline is shown to whoever edits the scene.</summary>
public sealed class WidgetSimpleOutline : Component;

/// <summary>Tools that scramble names must leave the class alone.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DoNotObfuscateKit : Attribute;
