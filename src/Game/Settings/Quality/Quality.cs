/*
 * Numbers the levels from lowest to highest; the numbers index QualityLevel's presets and are
 * stored as the player's choice.
 */
namespace Mirelglow;

/// <summary>Levels of graphics quality.</summary>
public enum Quality
{
    LegacyMobile = 0,
    CommonMobile = 1,
    TopMobile = 2,
    Simple = 3,
    Good = 4,
    Beautiful = 5,
    Fantastic = 6,
}
