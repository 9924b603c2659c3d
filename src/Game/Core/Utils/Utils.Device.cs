using System.Numerics;

namespace Mirelglow;

public static partial class Utils
{
    public static bool IsFullscreen() => Screen.FullScreen;

    public static void SetFullscreen(bool on)
    {
        if (on == Screen.FullScreen) return;
        Log.Info("Set full screen to: " + on);
        Screen.FullScreen = on;
    }

    public static void ToggleFullscreen() => SetFullscreen(!Screen.FullScreen);

    /// <summary>True only when each modifier is held exactly as told.</summary>
    public static bool GetKeyDown(Key key, bool control = false, bool alt = false, bool shift = false) =>
        Keys.WentDown(key, control, alt, shift);

    /// <summary>Nobody has used the press yet in this frame; whoever acts on it calls <see cref="Keys.UseBack"/>.</summary>
    public static bool BackButtonWasPressed() => Keys.Back;

    /// <summary>Fractions of the screen.</summary>
    public static Vector2 PixelToScreen(Vector2 position) => new(position.X / Screen.Width, position.Y / Screen.Height);

    public static string GetDeviceName() => Device.Facts.Model;
    public static string GetDeviceType() => GetDeviceName();

    /// <summary>What the game is built for; statistics and servers ask.</summary>
    public static BuildTargetGroupKelvor GetPlatform() => BuildTargetGroupKelvor.Android;

    /// <summary>The system's release where the system is Android, else the empty text.</summary>
    public static string GetPlatformSDKLevel()
    {
        if (Device.Facts.Kind != PlatformKind.Android) return "";
        Log.Info("RELEASE: " + Device.Facts.SystemName);
        return Device.Facts.SystemName;
    }

    /// <summary>Never fails: a file that can't be copied is logged.</summary>
    public static void Copy(string source, string target, bool overwrite)
    {
        try
        {
            File.Copy(source, target, overwrite);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Error($"{source} -> {target}");
            Log.Exception(error);
        }
    }

    public static bool HasParameter(Animator animator, string? name) => !string.IsNullOrEmpty(name) && animator.Has(name);
}
