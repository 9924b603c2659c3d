namespace Mirelglow;

/// <summary>The figure that is drawn to cast a spell.</summary>
public sealed class Magic : Component
{
    /// <summary>The key of the spell's title, and of its picture.</summary>
    [TextKey] public string magicName = "";
    public EQuestType[] forQuest = [];
    /// <summary>Its points, in the figure's own space, are those that the player traces.</summary>
    public PolylineRenderer? shape;
    public ParticleEffect? particles;
    /// <summary>The stroke stays within it.</summary>
    public Widget? sprite;
    /// <summary>Its lines lie under each stretch of the shape: one wide line would grow spikes at sharp corners.</summary>
    public SceneObject? glowPrefab;

    protected override void OnCreated()
    {
        if (shape == null || glowPrefab == null) return;
        foreach (var (from, to) in shape.Points.Zip(shape.Points.Skip(1)))
        {
            var glow = AddChild(Owner, glowPrefab);
            foreach (var line in glow.AllInChildren<PolylineRenderer>(inactiveToo: true)) line.Points = [from, to];
            glow.Active = true;
        }
    }
}
