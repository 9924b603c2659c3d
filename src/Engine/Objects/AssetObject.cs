namespace Glow;

/// <summary>An object without a place in a scene, made by content or in code.</summary>
public abstract class AssetObject : Entity
{
    public override string Name { get; set; } = "";

    public HideFlags HideFlags { get; set; }
}

/// <summary>Stored with asset objects, otherwise without effect.</summary>
[Flags]
public enum HideFlags
{
    None = 0,
    Hidden = 1,
    NotSaved = 2,
    NotEditable = 4,
}
