namespace Mirelglow;

/// <summary>Lets a camera always show at least so much of the world.</summary>
public sealed class CameraScaleFit : ScreenSizeListener
{
    public Camera? resizeCamera;
    /// <summary>World units.</summary>
    public float minWidth = 9, minHeight = 16;

    public override void OnResize() => ResizeCamera();
    public void Resize() => ResizeCamera();

    public void ResizeCamera()
    {
        resizeCamera ??= Get<Camera>();
        if (Camera.Main == null || resizeCamera == null) return;
        float ratio = Number(Number(minWidth / minHeight) / GetScreenKoef());
        resizeCamera.Size = 0.5f * minHeight * Math.Max(ratio, 1);

        static float Number(float value) => float.IsNaN(value) ? 1 : value;
    }
}
