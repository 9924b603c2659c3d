/*
 * Reads by reflection which hooks a component class overrides, its hook order, the components it
 * needs and how it is constructed, and keeps the answers for all its components. Of looks a class
 * up and Add makes its kind under a lock, going through the base class first. Each kind links to
 * the one made before it, and For walks these links back to the newest kind it saw last time.
 * FindInfo finds the record that a component was made with, and Make builds another component with
 * it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Glow;

/// <summary>What the engine knows of a component class: found once, shared by all its components.</summary>
sealed class ComponentKind
{
    const BindingFlags AnyAccess = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, ComponentKind> kinds = new();
    /// <summary>
    /// Ties a hook to a method by name: Hook.SceneStart is looked for as OnSceneStart. A member
    /// renamed on one side only loses its hook without an error.
    /// </summary>
    static readonly IReadOnlyDictionary<string, Hook> hookNames = Enum.GetValues<Hook>().ToDictionary(hook => "On" + hook);
    static readonly Lock adding = new();
    static volatile ComponentKind? newest;

    readonly ComponentKind? older;
    readonly uint hooks;
    readonly ConstructorInfo? infoConstructor;
    readonly FieldInfo? infoField;
    Copier? copier;

    ComponentKind(Type type)
    {
        Type = type;
        // Starts with the hooks of the base class, because Overrides looks only at methods that
        // the class declares itself.
        hooks = type.BaseType == typeof(Component) || type.BaseType == null ? 0 : Of(type.BaseType).hooks;
        foreach (var (name, hook) in hookNames)
            if (Overrides(type, name)) hooks |= 1u << (int)hook;
        Order = type.GetCustomAttribute<HookOrderAttribute>()?.Order ?? 0;
        Needs = [.. type.GetCustomAttributes<NeedsComponentAttribute>().Select(need => need.Type)];
        var constructors = type.GetConstructors(AnyAccess);
        // Only a class with exactly one constructor that takes exactly one parameter is made with
        // a record. Any other goes through its constructor without parameters.
        if (constructors.Length == 1 && constructors[0].GetParameters().Length == 1)
        {
            infoConstructor = constructors[0];
            infoField = FindField(type, InfoType!);
        }
        // Read only now: the Of call above may have added the base kind, and a value read before
        // it would drop that kind from the chain.
        older = newest;
        Index = older == null ? 0 : older.Index + 1;
    }

    public Type Type { get; }
    public int Index { get; }
    public int Order { get; }
    public Type[] Needs { get; }

    /// <summary>The class of the record that the constructor takes, or null.</summary>
    public Type? InfoType => infoConstructor?.GetParameters()[0].ParameterType;
    public Copier Copier => copier ??= Copier.For(Type);

    public bool Has(Hook hook) => (hooks & 1u << (int)hook) != 0;

    /// <summary>True when its components must wait for their start before a hook can come.</summary>
    public bool HasStart => (hooks & ((1u << Hooks.RepeatedCount) - 1 | 1u << (int)Hook.SceneStart)) != 0;

    public static ComponentKind Of(Type type) => kinds.TryGetValue(type, out var kind) ? kind : Add(type);

    static ComponentKind Add(Type type)
    {
        if (type != typeof(Component) && !type.IsSubclassOf(typeof(Component))) throw new ArgumentException($"{type} is no component.");
        // Under the lock each class gets one kind, and chain and Index stay in step. The same
        // thread may enter again, which the lookup of the base class needs.
        lock (adding) return kinds.GetOrAdd(type, static type => newest = new ComponentKind(type));
    }

    public Component Make(object? info)
    {
        var component = infoConstructor == null ? (Component)Activator.CreateInstance(Type, nonPublic: true)! : MakeWith(info);
        component.ComponentKind = this;
        return component;
    }

    Component MakeWith(object? info)
    {
        if (info == null)
            throw new InvalidOperationException(
                $"{Type.Name} is made with a {InfoType!.Name}, and none was given. Add(type, info) remembers it for the copies.");
        var component = (Component)infoConstructor!.Invoke([info]);
        // Kept so that FindInfo can hand the same record to the next copy.
        component.Info = info;
        return component;
    }

    /// <summary>The record that the component was made with.</summary>
    public object? FindInfo(Component component) => infoConstructor == null ? null : component.Info ??= infoField?.GetValue(component);

    // By name: asked for all its methods, a class would keep a description of each, the inherited ones too.
    static bool Overrides(Type type, string name) =>
        Array.Exists(type.GetMember(name, MemberTypes.Method, AnyAccess | BindingFlags.DeclaredOnly),
            static member => ((MethodInfo)member).GetBaseDefinition().DeclaringType == typeof(Component));

    /// <summary>
    /// The type must match exactly. Private fields of base classes are not returned here, so the
    /// result can be null.
    /// </summary>
    static FieldInfo? FindField(Type type, Type wanted)
    {
        var fields = type.GetFields(AnyAccess);
        return Array.Find(fields, field => field.FieldType == wanted);
    }

    /// <summary>All known kinds whose components are a T.</summary>
    public static ComponentKind[] For<T>() where T : class
    {
        // Read before newest, so that the seen kind lies on the chain that starts at last and the
        // walk below reaches it.
        var (seen, known) = KindsFor<T>.Latest;
        var last = newest;
        if (seen == last) return known;
        var all = known.ToList();
        // With kinds 0 to 6 known and 4 seen last time, this tests 6 and 5 and stops. At first use
        // seen is null, and the walk covers the whole chain.
        for (var kind = last; kind != seen; kind = kind!.older)
            if (typeof(T).IsAssignableFrom(kind!.Type)) all.Add(kind);
        KindsFor<T>.Latest = new(last, [.. all]);
        return KindsFor<T>.Latest.Kinds;
    }

    /// <param name="Seen">The newest kind when they were looked for.</param>
    sealed record KindsFor<T>(ComponentKind? Seen, ComponentKind[] Kinds)
    {
        public static volatile KindsFor<T> Latest = new(null, []);
    }
}
