/*
 * Translates between a quality level and the drawing details in force. The level itself is not
 * stored: Draw puts a preset into Detail.Current, and GetLevel finds it again by its place in the
 * table.
 */
namespace Mirelglow;

/// <summary>The level of quality in use, within what the configuration allows, and what each level draws.</summary>
public static class QualityLevel
{
    public const int QualityCount = 7;
    public const Quality MinQualityLevel = Quality.LegacyMobile;

    /// <summary>
    /// Ordered as the values of Quality, one entry for each, since the level is the index.
    /// </summary>
    static readonly Detail[] presets =
    [
        new(ParticleShare: 0.1f, HasTrails: false, HasLivingScenery: false, HasBlur: false),
        new(ParticleShare: 0.25f, HasTrails: true, HasLivingScenery: false, HasBlur: false),
        new(ParticleShare: 0.4f, HasTrails: true, HasLivingScenery: true, HasBlur: false),
        new(ParticleShare: 0.55f, HasTrails: true, HasLivingScenery: true, HasBlur: false),
        new(ParticleShare: 0.7f, HasTrails: true, HasLivingScenery: true, HasBlur: true),
        new(ParticleShare: 0.85f, HasTrails: true, HasLivingScenery: true, HasBlur: true),
        Detail.Full,
    ];

    public static Quality MaxQualityLevel => The.config.MaxQuality;

    /// <summary>
    /// Details that match no preset give -1, which Allowed raises to the lowest level.
    /// </summary>
    public static Quality GetLevel() => Allowed(Array.IndexOf(presets, Detail.Current));
    public static bool IsAtmost(Quality quality) => GetLevel() <= quality;
    public static bool IsAtleast(Quality quality) => GetLevel() >= quality;

    /// <summary>
    /// With a maximum of Good (4), 6 becomes 4 and -1 becomes 0. The maximum is clamped too, so the
    /// result always fits the table.
    /// </summary>
    public static Quality Allowed(int level) =>
        (Quality)Math.Clamp(level, (int)MinQualityLevel, Math.Clamp((int)MaxQualityLevel, 0, QualityCount - 1));

    internal static void Draw(Quality level) => Detail.Current = presets[(int)level];
}
