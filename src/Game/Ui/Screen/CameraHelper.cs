using System.Numerics;

namespace Mirelglow;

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
    public static float bannerPixelsPercent
    {
        get => Host.Current.State<Share>().Percent;
        private set => Host.Current.State<Share>().Percent = value;
    }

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
