using System.Numerics;

namespace Glow;

/// <summary>A node of a scene or of a template: a name, a place, children and components.</summary>
public sealed class SceneObject : Entity
{
    /// <summary>A new root of the active scene.</summary>
    public SceneObject(string name = "") : this(name, null) { }

    public SceneObject(string name, SceneObject? parent) => throw new NotImplementedException();

    public override string Name { get; set; } = "";
    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras choose which layers they draw.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent => throw new NotImplementedException();
    public IReadOnlyList<SceneObject> Children => throw new NotImplementedException();
    public IReadOnlyList<Component> Components => throw new NotImplementedException();

    /// <summary>Past the end means last.</summary>
    public int SiblingIndex { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The object's own switch.</summary>
    public bool Active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>True when the object and all its parents are switched on.</summary>
    public bool ActiveInTree => throw new NotImplementedException();

    /// <summary>True for an object of the template store, which is in no scene.</summary>
    public bool IsTemplate => throw new NotImplementedException();

    public Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion LocalRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 LocalScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Pitch, yaw and roll in degrees, read back in 0 to 360.</summary>
    public Vector3 LocalAngles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 Angles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The product of all scales up to the root.</summary>
    public Vector3 WorldScale => throw new NotImplementedException();

    public Matrix4x4 WorldMatrix => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 localPoint) => throw new NotImplementedException();
    public Vector3 ToLocal(Vector3 worldPoint) => throw new NotImplementedException();

    /// <summary>With <paramref name="keepWorld"/> the world placement stays, otherwise the local values do.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true) => throw new NotImplementedException();

    public void MoveToRoot() => SetParent(null);

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));
    public Component Add(Type type) => throw new NotImplementedException();

    /// <summary>Adds a component made with its info record.</summary>
    public T Add<T>(T component) where T : Component => throw new NotImplementedException();

    /// <summary>The first component of this type, base types and interfaces included, or null.</summary>
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public T GetOrAdd<T>() where T : Component, new() => Get<T>().Alive() ?? Add<T>();
    public List<T> GetAll<T>() where T : class => throw new NotImplementedException();

    /// <summary>Searches this object and all below it: parents before children, siblings in order.</summary>
    public T? InChildren<T>(bool inactiveToo = false) where T : class => throw new NotImplementedException();
    public List<T> AllInChildren<T>(bool inactiveToo = false) where T : class => throw new NotImplementedException();

    /// <summary>The same without garbage: clears the list and fills it.</summary>
    public void AllInChildren<T>(List<T> found, bool inactiveToo = false) where T : class => throw new NotImplementedException();

    /// <summary>Searches this object, then its parents upward.</summary>
    public T? InParents<T>(bool inactiveToo = false) where T : class => throw new NotImplementedException();
    public List<T> AllInParents<T>(bool inactiveToo = false) where T : class => throw new NotImplementedException();

    /// <summary>A direct child, or a path below this object such as "Frame/Title"; inactive ones too.</summary>
    public SceneObject? Child(string path) => throw new NotImplementedException();

    public bool IsBelow(SceneObject ancestor) => throw new NotImplementedException();

    /// <summary>Calls the public method of that name on each component that has it.</summary>
    public void CallByName(string method, object? argument = null) => throw new NotImplementedException();
}
