using System.Numerics;

namespace Mirelglow;

/// <summary>A point of a path.</summary>
public sealed class SplineNode : Component
{
    public bool isActiveForPatch = true;
    [NotStored] public Vector3 position;

    public Vector3 Position
    {
        get => position = Owner.Position;
        set => Owner.Position = position = value;
    }
}

/// <summary>A path through objects, for placing things along it.</summary>
public sealed class SplinePlacer : Component
{
    public List<SplineNode> points = [];
    /// <summary>Holds the points.</summary>
    public SceneObject? pointsFolder;
    public SceneObject? objectToPlace;
    public float distanceBetweenObjects = 1;
    public int curveResolution;
    public bool useTop;

    protected override void OnCreated()
    {
        if (pointsFolder != null) points = pointsFolder.AllInChildren<SplineNode>();
    }

    /// <summary>From each point to the next.</summary>
    public List<Line> getLines() => [.. points.Zip(points.Skip(1), (from, to) => new Line(from.Position, to.Position))];
}
