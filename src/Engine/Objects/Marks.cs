namespace Glow;

/// <summary>A private field that content fills and copies take over. Public fields are stored anyway.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>Public run-time state: every copy starts it afresh.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>
/// A plain record that is copied deeply, with all its fields, together with the component that holds it. Every
/// <see cref="IRecord"/> is one.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class DataAttribute : Attribute;

/// <summary>
/// A class whose objects are read once and never changed, so that all copies share them: info records. The engine's own
/// plain classes, such as sprites and fonts, are shared without it.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class SharedAttribute : Attribute;

/// <summary>Lower numbers get each hook first; 0 is the rule.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>Adding the marked component adds the named one first when the object lacks it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsComponentAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;
}

/// <summary>The text names a sprite; the content check finds missing ones.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SpriteRefAttribute : Attribute;

/// <summary>
/// The text is a key of the text tables. The compiler looks up all that the code puts there, and the content check what content does.
/// </summary>
/// <param name="endings">With each of them the text makes a key.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class TextKeyAttribute(params string[] endings) : Attribute
{
    public IReadOnlyList<string> Endings => endings;
}

/// <summary>The text names a sound or a music track.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SoundRefAttribute : Attribute;

/// <summary>The text names a template.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TemplateRefAttribute : Attribute;
