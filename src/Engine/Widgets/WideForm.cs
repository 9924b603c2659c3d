namespace Glow;

/// <summary>
/// Gives its object another place, other sizes and the like while the window is wide. Content writes it as elements named
/// "wide", and needs no component for it.
/// </summary>
[HookOrder(-1000)]
public sealed class WideForm(WideValues values) : Component
{
    /// <summary>Width by height: narrower windows have no room for it.</summary>
    public const float From = 1.25f;

    /// <summary>Whether the window takes the wide forms.</summary>
    public static bool IsDue => Screen.Aspect >= From;

    /// <summary>Where the object goes, if it leaves its parent.</summary>
    public SceneObject? parent;

    // Copies of an object that stands in its wide form know the other one too.
    [Stored] bool isWide;
    [Stored] object?[]? usual;
    [Stored] SceneObject? usualParent;
    [Stored] int usualIndex;

    // Before any other component measures the object, and on inactive ones too.
    protected internal override void OnAttached() => Fit();

    internal static void FitAll()
    {
        var forms = Host.Current.World.Every<WideForm>();
        // Who left its parent last comes back first: so all find their places among their siblings.
        if (!IsDue) forms.Reverse();
        foreach (var form in forms) form.Fit();
        foreach (var arranger in forms.SelectMany(static form => form.Owner.GetAll<Arranger>()))
        {
            if (!arranger.Enabled) continue;
            // Who is still sliding in was on the way to a place of the other form.
            foreach (var child in arranger.Owner.Children) child.Get<TweenPosition>()?.Enabled = false;
            arranger.Reposition();
        }
    }

    /// <summary>Only a change of the form sets values: what code has changed since stays.</summary>
    void Fit()
    {
        if (isWide == IsDue) return;
        isWide = !isWide;
        if (parent != null) Move();
        usual ??= Array.ConvertAll(values.All, value => value.Get(Owner));
        for (int i = 0; i < values.All.Length; i++) values.All[i].Set(Owner, isWide ? values.All[i].Wide : usual[i]);
    }

    void Move()
    {
        if (isWide) (usualParent, usualIndex) = (Owner.Parent, Owner.SiblingIndex);
        Owner.SetParent(isWide ? parent : usualParent, keepWorld: false);
        if (!isWide) Owner.SiblingIndex = usualIndex;
    }
}

/// <summary>What the elements "wide" of one object say, for all its copies.</summary>
public sealed class WideValues
{
    internal readonly WideValue[] All;

    internal WideValues(WideValue[] all) => All = all;
}

/// <summary>A member of the object, or of its component of the named class; "Style.Size" goes through two.</summary>
sealed record WideValue(Type? Component, ContentMember[] Path, object? Wide)
{
    public object? Get(SceneObject owner)
    {
        object? value = Root(owner);
        foreach (var member in Path) value = member.Get(value!);
        return value;
    }

    public void Set(SceneObject owner, object? value) => Set(Root(owner), 0, value);

    // A structure comes as a copy, so it must be put back.
    void Set(object owner, int step, object? value)
    {
        if (step < Path.Length - 1)
        {
            object inner = Path[step].Get(owner)!;
            Set(inner, step + 1, value);
            value = inner;
        }
        Path[step].Set(owner, value);
    }

    object Root(SceneObject owner)
    {
        if (Component == null) return owner;
        foreach (var component in owner.Components)
            if (component.GetType() == Component) return component;
        throw new InvalidOperationException($"{owner} has lost its {Component.Name}.");
    }
}
