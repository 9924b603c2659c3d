using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;

namespace Glow;

/// <summary>
/// What a template or scene file makes, with every name looked up and every value read. Building it again and again
/// needs the file no more.
/// </summary>
public sealed class TreePlan
{
    readonly IReadOnlyList<ObjectPlan> roots;
    readonly int count;

    internal TreePlan(IReadOnlyList<ObjectPlan> roots, int count) => (this.roots, this.count) = (roots, count);

    /// <summary>Makes the objects and answers the first root. <paramref name="made"/> sees it before references are set.</summary>
    public SceneObject Build(Action<SceneObject>? made = null) => Build(new TreeBuild(count), made);

    /// <summary>Makes the objects and answers all their components, each with the element that describes it.</summary>
    public IEnumerable<(Component Component, ContentNode Node)> BuildComponents()
    {
        var build = new TreeBuild(count);
        Build(build, null);
        return build.Components;
    }

    SceneObject Build(TreeBuild build, Action<SceneObject>? made)
    {
        SceneObject? first = null;
        foreach (var root in roots) first ??= build.Make(root, null);
        for (int i = 1; i < roots.Count; i++) build.Make(roots[i], null);
        made?.Invoke(first!);
        build.SetValues();
        return first!;
    }
}

/// <summary>A scene object to be made.</summary>
sealed class ObjectPlan(ObjectPlan? parent)
{
    public ObjectPlan? Parent => parent;
    public string Name = "", Tag = "";

    /// <summary>Null takes the parent's.</summary>
    public int? Layer;
    public int Number;
    public bool IsActive = true;
    public Vector3 Position, Angles, Scale = Vector3.One;
    public readonly List<ObjectPlan> Children = [];
    public readonly List<ComponentPlan> Components = [];

    /// <summary>What changes in a wide window: of the named component, else of the object itself.</summary>
    public readonly List<(string? Component, Setting Setting)> WideForm = [];

    /// <summary>Whether the object will have such a component, also one that another component brings along.</summary>
    public bool Has(Type type) =>
        Components.Exists(component => type.IsAssignableFrom(component.Kind.Type) || Brings(component.Kind, type));

    static bool Brings(ComponentKind kind, Type type) =>
        Array.Exists(kind.Needs, need => type.IsAssignableFrom(need) || Brings(ComponentKind.Of(need), type));

    public override string ToString() => Name == "" ? "the object" : Name;
}

/// <summary>A component to be made.</summary>
sealed class ComponentPlan(ComponentKind kind, ContentNode node)
{
    public ComponentKind Kind => kind;
    public ContentNode Node => node;
    public bool IsEnabled = true;
    public readonly List<Setting> Settings = [];
    public MemberValue[] Values = [];

    /// <summary>The record that the constructor takes: made once, shared by all that this plan makes.</summary>
    public RecordValue? Info;
    public object? MadeInfo;
}

readonly record struct MemberValue(ContentMember Member, ContentSource Source)
{
    public void Apply(object owner, TreeBuild build) =>
        Member.Set(owner, Source.Make(build, Source.NeedsCurrent ? Member.Get(owner) : null));
}

/// <summary>Where a member's value comes from.</summary>
abstract class ContentSource
{
    /// <summary>The value is a change of the present one.</summary>
    public virtual bool NeedsCurrent => false;
    public abstract object? Make(TreeBuild build, object? current);
}

sealed class PlainValue(object? value) : ContentSource
{
    public object? Value => value;
    public override object? Make(TreeBuild build, object? current) => value;
}

/// <summary>An object of the same tree or a component on it.</summary>
sealed class PartValue(ObjectPlan target, Type type) : ContentSource
{
    public override object Make(TreeBuild build, object? current) => build.Find(target, type);
}

sealed class TemplateValue(string path, Type type) : ContentSource
{
    public override object Make(TreeBuild build, object? current) =>
        TreeBuild.Find(Assets.Load<SceneObject>(path) ?? throw new InvalidOperationException($"No template {path}."), type);
}

sealed class AssetValue(string path, Type type) : ContentSource
{
    static readonly ConcurrentDictionary<Type, Func<string, object?>> loaders = new();

    public override object? Make(TreeBuild build, object? current) => loaders.GetOrAdd(type, static type =>
        typeof(Assets).GetMethod(nameof(Assets.Load))!.MakeGenericMethod(type).CreateDelegate<Func<string, object?>>())(path);
}

sealed class ListValue(Type type, Type entry, ContentSource[] entries) : ContentSource
{
    public override object Make(TreeBuild build, object? current) =>
        ContentValue.MakeList(type, entry, Array.ConvertAll(entries, source => source.Make(build, null)));
}

sealed class MapValue(Type type, (object Key, ContentSource Source)[] entries) : ContentSource
{
    public override object Make(TreeBuild build, object? current)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, source) in entries) map.Add(key, source.Make(build, null));
        return map;
    }
}

/// <summary>A record whose members are set one by one: the one that the constructor made, or a new one.</summary>
sealed class RecordValue(Type type, MemberValue[] values) : ContentSource
{
    public override bool NeedsCurrent => true;

    public override object Make(TreeBuild build, object? current)
    {
        object record = current != null && type.IsInstanceOfType(current) ? current : Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var value in values) value.Apply(record, build);
        return record;
    }
}

/// <summary>Methods that run when something happens to a widget.</summary>
sealed class HandlerValue((ObjectPlan Target, Type Type, string Method)[] entries) : ContentSource
{
    public override bool NeedsCurrent => true;

    public override object Make(TreeBuild build, object? current)
    {
        var list = (HandlerList?)current ?? new HandlerList();
        foreach (var (target, type, method) in entries) list.Bind((Component)build.Find(target, type), method);
        return list;
    }
}
