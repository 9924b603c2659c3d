namespace Glow;

/// <summary>Tells the content check which texts code puts on this object's label, so that it tries whether they fit.</summary>
public sealed class ShowsTexts : Component
{
    /// <summary>A regular expression for whole keys, such as "SayMap.*".</summary>
    public string Keys = "";
}
