namespace Mirelglow;

/// <summary>How destroyed pieces fly to the goals that wanted them.</summary>
public class CandyMovementSettings : Component
{
    sealed class Place
    {
        public CandyMovementSettings? Instance;
    }

    /// <summary>A copy of the piece; or else an icon of the goal.</summary>
    public SceneObject? movementObject, targetObject;

    public static CandyMovementSettings? instance => Host.Current.State<Place>().Instance.Alive();

    protected override void OnCreated() => Host.Current.State<Place>().Instance = this;

    public void CreateMovementObject(CandyObject candy, ItemKind itemKind, ColorKind colorKind) { }
    public void CreateMovementUIObject(CandyObject candy, ItemKind itemKind, ColorKind colorKind) { }
}
