namespace Glow;

/// <summary>Lets an object outside the contents scroll them, or one inside scroll another view.</summary>
public sealed class DragScroll : Component
{
    public ScrollView? ScrollView;
}
