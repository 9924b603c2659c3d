using System.Numerics;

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

/// <summary>Keeps the design's width in view; taller windows show more above, or above and below.</summary>
public sealed class CameraHelper : ScreenSizeListener
{
    sealed class Share
    {
        public float Percent;
    }

    public int width = 1280, height = 720;
    /// <summary>Half the design's height in world units.</summary>
    public int cameraHeight = 9;
    /// <summary>The lower edge stays where the design has it.</summary>
    public bool toBottom;

    /// <summary>How much of the window's height lies beyond the design, in percent.</summary>
    public static float bannerPixelsPercent { get => Host.Current.State<Share>().Percent; private set => Host.Current.State<Share>().Percent = value; }

    float Size => Get<Camera>()?.Size ?? cameraHeight;

    public override void OnResize()
    {
        UpdateCameraSize();
        UpdateCameraPosition();
        if (Screen.Height > 0) bannerPixelsPercent = GetBannerPixelHeight() * 100 / Screen.Height;
    }

    public void UpdateCameraSize()
    {
        if (Get<Camera>() is not { } camera) return;
        float design = (float)width / height;
        camera.Viewport = Rect.Unit;
        camera.Size = GetScreenKoef() < design ? design * cameraHeight / GetScreenKoef() : cameraHeight;
    }

    public void UpdateCameraPosition() => Owner.LocalPosition = new Vector3(0, toBottom ? Size - cameraHeight : 0, -10);

    public float GetBannerPixelHeight() => (Size - cameraHeight) * (Screen.Height / Size);
}
