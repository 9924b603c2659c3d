/*
 * Turns a plan into live scene objects in two passes. Make creates an object, its components and
 * then its children, and keeps each object under its plan's number; SetValues then fills in the
 * members and needs the finished tree. TreePlan.Build calls them in this order, with a new
 * instance for each run.
 */
using System.Collections;
using System.Numerics;

namespace Glow;

/// <summary>One run of a plan.</summary>
sealed class TreeBuild(int count)
{
    readonly SceneObject[] objects = new SceneObject[count];
    readonly List<(Component Component, ComponentPlan Plan)> components = new(count * 2);

    public IEnumerable<(Component, ContentNode)> Components => components.Select(made => (made.Component, made.Plan.Node));

    public SceneObject Make(ObjectPlan plan, SceneObject? parent)
    {
        var made = objects[plan.Number] = new SceneObject(plan.Name, parent)
        {
            Tag = plan.Tag,
            Layer = plan.Layer ?? parent?.Layer ?? 0,
            LocalPosition = plan.Position,
            LocalScale = plan.Scale,
        };
        if (plan.Angles != Vector3.Zero) made.LocalAngles = plan.Angles;
        if (!plan.IsActive) made.Active = false;
        foreach (var part in plan.Components)
        {
            // Made on the first run and kept on the plan, so later runs share it. The reader reads
            // such records without an owner, so none refers to an object of this tree, which may
            // not stand yet.
            part.MadeInfo ??= part.Info?.Make(this, null);
            var component = part.MadeInfo != null ? made.Add(part.Kind.Make(part.MadeInfo)) : made.Add(part.Kind.Type);
            if (!part.IsEnabled) component.Enabled = false;
            components.Add((component, part));
        }
        foreach (var child in plan.Children) Make(child, made);
        return made;
    }

    // Only when all objects stand, because references point anywhere.
    public void SetValues()
    {
        foreach (var (component, plan) in components)
            foreach (var value in plan.Values) value.Apply(component, this);
    }

    public object Find(ObjectPlan target, Type type) => Find(objects[target.Number], type);

    public static object Find(SceneObject target, Type type)
    {
        // Who asks for a SceneObject, or a base of it, gets the object itself; otherwise the first
        // component that fits counts.
        if (type.IsAssignableFrom(typeof(SceneObject))) return target;
        foreach (var component in target.Components)
            if (type.IsInstanceOfType(component)) return component;
        throw new InvalidOperationException($"{target} has no {type.Name}.");
    }
}
