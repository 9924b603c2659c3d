using System.Numerics;

namespace Mirelglow;

/// <summary>A tile of a scrolling scene that follows the camera at a part of its way, so that it seems further or nearer.</summary>
public sealed class Background : Component
{
    [NotStored] public bool reinit;
    /// <summary>How much of the camera's way it follows: 0 stands in the world, 1 moves with the camera.</summary>
    public float scale;
    /// <summary>Follows only while it is in view.</summary>
    public bool LocalCamera = true;
    public bool VerticalMovement;
    /// <summary>For ourselves: follows the pointer.</summary>
    public bool MouseReact;
    /// <summary>Brightest in the middle of the tile's way across the screen.</summary>
    public Renderer? flare;

    [NotStored] public Vector3 cameraAbsPosition, initialTileAbsPosition, initialTileLocalPosition, offset;
    [NotStored] public Camera? cam;
    [NotStored] public Bounds combinedBounds;
    [NotStored] public float localCameraKoef, donePercent;

    protected override void OnCreated() => cam = Camera.Main;
    protected override void OnSceneStart() => Init();
    protected override void OnEnabled() => Init();
    protected override void OnLateFrame() => Follow();

    public void Init()
    {
        initialTileAbsPosition = Owner.Position;
        initialTileLocalPosition = Owner.LocalPosition;
        cameraAbsPosition = Vector3.Zero;
        if (!LocalCamera && Owner.Parent?.InParents<Background>(inactiveToo: true) is { } outer)
            Log.Error($"Nested background components in {outer.Name} and {Name}", this);
        else SetCollider();
    }

    public void SetCollider()
    {
        SetBounds();
        offset = combinedBounds.Center - Owner.Position;
    }

    public void SetBounds()
    {
        combinedBounds = default;
        var renderers = Owner.AllInChildren<Renderer>(inactiveToo: true);
        if (renderers.Count == 0)
        {
            Log.Info("No renderers found!");
            return;
        }
        combinedBounds = renderers[0].Bounds;
        foreach (var renderer in renderers) combinedBounds = Bounds.Union(combinedBounds, renderer.Bounds);
    }

    public float GetWidth() => combinedBounds.Size.X;
    public float GetXOffset() => offset.X;
    public float GetYOffset() => offset.Y;
    public bool IsTileVisible() => donePercent is > 0 and < 1;
    public void SetPosition(Vector3 position) => Owner.Position = position;

    /// <summary>Where the camera's middle stands when the tile just comes into view.</summary>
    public float GetTileLeftBorder(float cameraWidth) => offset.X + initialTileAbsPosition.X - GetWidth() / 2 - cameraWidth / 2;
    public float GetTileRightBorder(float cameraWidth) => offset.X + initialTileAbsPosition.X + GetWidth() / 2 + cameraWidth / 2;

    /// <summary>A background is one tile.</summary>
    public float GetBackgroundLeftBorder(float cameraWidth) => GetTileLeftBorder(cameraWidth);
    public float GetBackgroundRightBorder(float cameraWidth) => GetTileRightBorder(cameraWidth);

    /// <summary>How far the camera has passed over the tile, 0 to 1.</summary>
    public float GetTilePercent()
    {
        float width = UIUtils.GetCameraWidth(), left = GetTileLeftBorder(width),
            right = GetTileRightBorder(width), at = cameraAbsPosition.X;
        if (left > at) donePercent = 0;
        else if (at > right) donePercent = 1;
        else if (left < at && at < right) donePercent = 1 - (right - at) / (right - left);
        return donePercent;
    }

    /// <summary>Back to where it began.</summary>
    public void Revert()
    {
        Owner.LocalPosition = initialTileLocalPosition;
        Log.Info($"Transform {Name} X:{initialTileAbsPosition.X}");
    }

    void Follow()
    {
        if (reinit)
        {
            Init();
            reinit = false;
        }
        cam ??= Camera.Main;
        if (cam.Alive() is not { } camera) return;
        cameraAbsPosition = camera.Owner.Position;
        if (MouseReact)
        {
            LocalCamera = false;
            cameraAbsPosition = new Vector3(Pointer.Position - new Vector2(Screen.Width, Screen.Height) / 2, 0);
        }
        GetTilePercent();
        localCameraKoef = !LocalCamera || IsTileVisible() ? 1 : 0;
        var way = (cameraAbsPosition - initialTileAbsPosition - offset) * scale * localCameraKoef;
        flare?.Color = flare.Color.WithAlpha(1 - 2 * Math.Abs(donePercent - 0.5f));
        Owner.Position = initialTileAbsPosition + new Vector3(way.X, VerticalMovement ? way.Y : 0, 0);
    }
}
