namespace Glow;

/// <summary>
/// A length of time, curves that run through it and calls that come at given moments. A clip without pictures is
/// still a clip: its calls always come.
/// </summary>
public class AnimationClip : AssetObject
{
    /// <summary>In seconds.</summary>
    public float Length = 1;
    public bool Loop;
    public List<ClipTrack> Tracks = [];
    public List<ClipCall> Calls = [];
}

/// <summary>One property of one object below the animated one.</summary>
[Data]
public sealed class ClipTrack
{
    /// <summary>Empty for the animated object itself.</summary>
    public string Path = "";

    /// <summary>
    /// "position", "scale" or "angles" with ".x", ".y" or ".z", "scale" alone for all three, "alpha", "active", "emitting",
    /// "color.r" to "color.b", or a member of a component such as "RenderSorterAnimator.LayerId".
    /// </summary>
    public string Property = "";
    public AnimationCurve Curve = AnimationCurve.Linear(0, 0, 1, 1);

    /// <summary>Sprites shown one after another; the curve then gives the place in the list.</summary>
    public List<Sprite> Sprites = [];
}

/// <summary>Calls a method by name on the components of the animated object.</summary>
[Data]
public sealed class ClipCall
{
    public float Time;
    public string Method = "";
    public string Argument = "";
}
