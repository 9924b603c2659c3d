namespace Mirelglow;

public static partial class UIUtils
{
    /// <summary>World units that the main camera shows.</summary>
    public static float GetCameraHeight() => 2 * (Camera.Main?.Size ?? 0);
    public static float GetCameraWidth() => GetCameraHeight() * Screen.Aspect;
}
