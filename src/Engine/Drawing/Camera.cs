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

    /// <summary>Softens all that this camera draws, in pixels of a window 1280 high; 0 is sharp.</summary>
    public float Blur;

    /// <summary>Draws into this picture instead of the window.</summary>
    public Texture? Target;

    /// <summary>The first active camera marked as main.</summary>
    public static Camera? Main
    {
        get
        {
            var all = All;
            for (int i = 0; i < all.Count; i++)                        // asked every frame: an enumerator would be garbage
                if (all[i].IsMain) return all[i];
            return null;
        }
    }

    /// <summary>The last drawn of the active cameras that draw this object layer.</summary>
    public static Camera? ForLayer(int layer)
    {
        for (int i = All.Count - 1; i >= 0; i--)
            if (All[i].Draws(layer)) return All[i];
        return null;
    }

    /// <summary>Active cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> All => SceneView.Current.Cameras;

    public bool Draws(int layer) => (Layers >> layer & 1) != 0;

    /// <summary>Width over height of its part of the window; 16/9 while that has no height.</summary>
    public float Aspect
    {
        get
        {
            var size = ViewSize;
            return size.Y == 0 ? 16f / 9f : size.X / size.Y;
        }
    }

    /// <summary>
    /// Viewport points run 0 to 1 from the bottom left, screen points are pixels from there; z is the distance along the view.
    /// </summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        Vector3 seen = Vector3.Transform(point - Owner.Position, Quaternion.Inverse(Owner.Rotation));
        float height = HalfHeightAt(seen.Z), width = height * Aspect;
        return new(seen.X / width / 2 + 0.5f, seen.Y / height / 2 + 0.5f, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        float height = HalfHeightAt(point.Z), width = height * Aspect;
        var seen = new Vector3((point.X - 0.5f) * 2 * width, (point.Y - 0.5f) * 2 * height, point.Z);
        return Vector3.Transform(seen, Owner.Rotation) + Owner.Position;
    }

    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 ViewportToScreen(Vector3 point)
    {
        Vector2 size = ViewSize, screen = ScreenSize;
        return new(Viewport.X * screen.X + point.X * size.X, Viewport.Y * screen.Y + point.Y * size.Y, point.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        Vector2 size = Vector2.Max(ViewSize, Vector2.One), screen = ScreenSize;
        return new((point.X - Viewport.X * screen.X) / size.X, (point.Y - Viewport.Y * screen.Y) / size.Y, point.Z);
    }

    /// <summary>From the camera's plane through a point of the screen.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var near = ScreenToWorld(new(point, Orthographic ? 0 : 1));
        var direction = Orthographic ? Vector3.Transform(Vector3.UnitZ, Owner.Rotation) : Vector3.Normalize(near - Owner.Position);
        return new(Orthographic ? near : Owner.Position, direction);
    }

    /// <summary>
    /// From places relative to the camera's to pixels of a picture this large, y downward; w is the distance for perspective cameras.
    /// </summary>
    internal Matrix4x4 EyeToPixels(float width, float height)
    {
        float viewWidth = Viewport.Width * width, viewHeight = Viewport.Height * height;
        float centerX = Viewport.X * width + viewWidth / 2, centerY = height - Viewport.Y * height - viewHeight / 2;
        float scale = viewHeight / 2 / HalfHeightAt(1);
        Matrix4x4 view = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Owner.Rotation));
        // Orthographic: pixels = centre + scale * place. Perspective: the same, divided by the distance.
        Matrix4x4 projection = Orthographic
            ? new(scale, 0, 0, 0, 0, -scale, 0, 0, 0, 0, 1, 0, centerX, centerY, 0, 1)
            : new(scale, 0, 0, 0, 0, -scale, 0, 0, centerX, centerY, 1, 1, 0, 0, 0, 0);
        return view * projection;
    }

    /// <summary>Whether any part of a box lies in view.</summary>
    internal bool Sees(in Bounds bounds)
    {
        var center = WorldToViewport(bounds.Center);
        float reach = bounds.Extents.Length(), height = HalfHeightAt(Math.Max(center.Z, Near)) * 2;
        if (center.Z + reach < Near) return false;
        if (!Orthographic) return InView(center.X, reach / (height * Aspect)) && InView(center.Y, reach / height);
        // Exact for cameras that are not turned, and a little generous for others.
        var half = Owner.Rotation.IsIdentity ? bounds.Extents : new(reach);
        return InView(center.X, half.X / (height * Aspect)) && InView(center.Y, half.Y / height);
    }

    protected internal override void OnEnabled() => SceneView.Current.Add(this);
    protected internal override void OnDisabled() => SceneView.Current.Remove(this);

    static bool InView(float center, float half) => center + half > 0 && center - half < 1;

    float HalfHeightAt(float distance) => Orthographic ? Size : MathF.Tan(FieldOfView * MathF.PI / 360) * Math.Max(distance, 1e-4f);

    Vector2 ScreenSize => Target == null ? new(Screen.Width, Screen.Height) : new(Target.Width, Target.Height);
    Vector2 ViewSize => ScreenSize * Viewport.Size;
}
