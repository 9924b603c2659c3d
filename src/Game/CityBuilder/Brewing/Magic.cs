namespace Mirelglow;

/// <summary>The figure that is drawn to cast a spell.</summary>
public sealed class Magic : Component
{
    /// <summary>The key of the spell's title, and of its picture.</summary>
    public string magicName = "";
    public EQuestType[] forQuest = [];
    /// <summary>Its points, in the figure's own space, are those that the player traces.</summary>
    public PolylineRenderer? shape;
    public ParticleEffect? particles;
    /// <summary>The stroke stays within it.</summary>
    public Widget? sprite;
}
