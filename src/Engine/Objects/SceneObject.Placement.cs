using System.Numerics;

namespace Glow;

public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;

    // What follows from the parents is worked out when somebody asks. Below a stale object all are stale.
    bool isStale = true;
    Matrix4x4 worldMatrix;
    Quaternion worldRotation;
    Vector3 worldScale;

    /// <summary>Goes up whenever the world placement may have changed since somebody last asked for it.</summary>
    public int PlacementVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            CheckAlive();
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            CheckAlive();
            if (localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            CheckAlive();
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Pitch, yaw and roll in degrees, read back in 0 to 360.</summary>
    public Vector3 LocalAngles
    {
        get => Turn.Angles(localRotation);
        set => LocalRotation = Turn.Euler(value);
    }

    public Vector3 Position
    {
        get
        {
            Update();
            return worldMatrix.Translation;
        }
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Update();
            return worldRotation;
        }
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * value);
    }

    public Vector3 Angles
    {
        get => Turn.Angles(Rotation);
        set => Rotation = Turn.Euler(value);
    }

    /// <summary>The product of all scales up to the root.</summary>
    public Vector3 WorldScale
    {
        get
        {
            Update();
            return worldScale;
        }
        private set
        {
            var above = parent?.WorldScale ?? Vector3.One;
            // Below a flattened parent any scale gives the same: keep the own one for the day it leaves.
            LocalScale = new Vector3(
                above.X == 0 ? localScale.X : value.X / above.X,
                above.Y == 0 ? localScale.Y : value.Y / above.Y,
                above.Z == 0 ? localScale.Z : value.Z / above.Z);
        }
    }

    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            Update();
            return ref worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// <summary>Along an axis of scale 0 every point is at 0.</summary>
    public Vector3 ToLocal(Vector3 worldPoint)
    {
        CheckAlive();
        // Step by step from the root: a matrix with a scale of 0 has no inverse, and mirrored pictures have one.
        var point = (parent == null ? worldPoint : parent.ToLocal(worldPoint)) - localPosition;
        if (!localRotation.IsIdentity) point = Vector3.Transform(point, Quaternion.Conjugate(localRotation));
        return Divide(point, localScale);
    }

    static Vector3 Divide(Vector3 value, Vector3 by) => new(
        by.X == 0 ? 0 : value.X / by.X,
        by.Y == 0 ? 0 : value.Y / by.Y,
        by.Z == 0 ? 0 : value.Z / by.Z);

    void TakePlacement(SceneObject other)
    {
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localScale = other.localScale;
    }

    void MarkMoved()
    {
        if (isStale) return;
        isStale = true;
        PlacementVersion++;
        if (children == null) return;
        foreach (var child in children) child.MarkMoved();
    }

    void Update()
    {
        if (!isStale) return;
        CheckAlive();
        isStale = false;
        Matrix4x4 local;
        if (localRotation.IsIdentity)
        {
            local = Matrix4x4.CreateScale(localScale);
        }
        else
        {
            local = Matrix4x4.CreateFromQuaternion(localRotation);
            local.X *= localScale.X;
            local.Y *= localScale.Y;
            local.Z *= localScale.Z;
        }
        local.Translation = localPosition;
        if (parent == null)
        {
            worldMatrix = local;
            worldRotation = localRotation;
            worldScale = localScale;
        }
        else
        {
            parent.Update();
            worldMatrix = local * parent.worldMatrix;
            worldRotation = localRotation.IsIdentity ? parent.worldRotation : parent.worldRotation * localRotation;
            worldScale = parent.worldScale * localScale;
        }
    }
}
