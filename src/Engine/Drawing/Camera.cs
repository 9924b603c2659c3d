using System.Numerics;

namespace Glow;

public enum CameraSort { AlongView, FromCamera }

/// <summary>
/// Draws the objects of its layers. A camera for flat scenes stands at z = -10 and looks along +z: smaller z is nearer.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half the visible height in world units.</summary>
    public float Size = 10;
    public bool Orthographic = true;
    /// <summary>Vertical angle of a perspective camera in degrees.</summary>
    public float FieldOfView = 60;
    /// <summary>What lies nearer is not drawn.</summary>
    public float Near = 0.3f;
    public float Far = 1000;
    /// <summary>The part of the window that it fills, 0 to 1 from the bottom left.</summary>
    public Rect Viewport = Rect.Unit;
    /// <summary>One bit for each object layer.</summary>
    public int Layers = -1;
    /// <summary>Clear lets earlier cameras show through.</summary>
    public Color ClearColor = Color.Clear;
    /// <summary>Lower ones draw first.</summary>
    public int Order;
    public CameraSort Sort;
    public bool IsMain;
    /// <summary>Softens all that this camera draws, in interface units; 0 is sharp.</summary>
    public float Blur;
    /// <summary>Draws into this picture instead of the window.</summary>
    public Texture? Target;

    /// <summary>The first active camera marked as main.</summary>
    public static Camera? Main => throw new NotImplementedException();

    /// <summary>The last drawn of the active cameras that draw this object layer.</summary>
    public static Camera? ForLayer(int layer) => throw new NotImplementedException();

    /// <summary>Active cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> All => throw new NotImplementedException();

    /// <summary>Width over height of its part of the window; 16/9 while that has no height.</summary>
    public float Aspect => throw new NotImplementedException();

    /// <summary>Viewport points run 0 to 1 from the bottom left, screen points are pixels from there; z is the distance along the view.</summary>
    public Vector3 WorldToViewport(Vector3 point) => throw new NotImplementedException();
    public Vector3 ViewportToWorld(Vector3 point) => throw new NotImplementedException();
    public Vector3 WorldToScreen(Vector3 point) => throw new NotImplementedException();
    public Vector3 ScreenToWorld(Vector3 point) => throw new NotImplementedException();
    public Vector3 ViewportToScreen(Vector3 point) => throw new NotImplementedException();
    public Vector3 ScreenToViewport(Vector3 point) => throw new NotImplementedException();
    public Ray ScreenRay(Vector2 point) => throw new NotImplementedException();
}

/// <summary>A line from a point into a direction of length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}
