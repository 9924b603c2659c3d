namespace Mirelglow;

/// <summary>The platform group that a build is made for, as statistics and the configuration name it.</summary>
public enum BuildTargetGroupKelvor
{
    Unknown = 0,
    Standalone = 1,
    WebGL = 2,
    Wii = 3,
    iPhone = 4,
    PS3 = 5,
    XBOX360 = 6,
    Android = 7,
    GLESEmu = 9,
    NaCl = 11,
    FlashPlayer = 12,
    Metro = 14,
    WP8 = 15,
    BB10 = 16,
    Tizen = 17,
}
