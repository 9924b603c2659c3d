/*
 * Places the buttons of one campaign in a ring around the viewer, with a road, a hat at the next
 * level and a panorama as sky. OnCreated reaches the made-up progress first, because the level
 * count and the hat's place are read after it. OnRoad gives the place for buttons, stones and hat
 * alike, so they stay in line. OnFrame then writes a swaying attitude into Gyroscope in each
 * frame.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Lays out the round sample map, and stands in for the sensor that a desktop lacks.</summary>
[HookOrder(-200)]
public sealed class SampleRound : Component
{
    /// <summary>
    /// The view swings 30 degrees to either side of 135, so from 105 to 165, and a full swing takes
    /// 4π, about 12.6, on the scaled clock.
    /// </summary>
    const float Radius = 8, SwayDegrees = 30, HatHeight = 1.5f;
    const int StonesPerLevel = 12;

    public required CampaignMapEngine map;
    public required LevelButtonNewLoaderEngine spotPrefab;
    public required MapItem hat;
    public required MeshRenderer sky;
    public required Sprite panorama;
    public List<PolylineRenderer> road = [];

    protected override void OnCreated()
    {
        SampleLevels.Reach();
        int count = The.campaigns.GetLevelCount(SampleLevels.Shown);
        for (int level = 1; level <= count; level++)
        {
            var spot = AddChild(map.Levels!, spotPrefab);
            spot.campaign = SampleLevels.Shown;
            spot.levelIndex = level;
            spot.Owner.Position = OnRoad(level, count);
            spot.Owner.Rotation = Turn.LookRotation(spot.Owner.Position);
        }
        map.UpdateLevelPrefabs(forced: true, sortZ: false);
        // Buttons stand a unit before their loaders.
        foreach (var line in road)
            line.Points = [.. Enumerable.Range(0, count * StonesPerLevel)
                .Select(stone => OnRoad((float)stone / StonesPerLevel, count) * (1 - 1 / Radius))];
        hat.overrideState = true;
        hat.Owner.Position = OnRoad(WorldMapLogic.NextLevel!.levelIndex, count) with { Y = HatHeight };
        // Height is left out of the direction, so the hat turns towards its level without tilting.
        hat.Owner.Rotation = Turn.LookRotation(hat.Owner.Position with { Y = 0 });
        PaintSky();
        OnFrame();
    }

    protected override void OnSceneStart() => CallLater(Scenery.FocusLevel, 0.1f);

    // The steps of Gyro.ApplyGyroRotation, undone.
    protected override void OnFrame() => Gyroscope.Attitude =
        Quaternion.Inverse(Turn.Euler(90, 180, 0)) * Turn.Euler(8, 135 + SwayDegrees * MathF.Sin((float)Clock.Scaled / 2), 0)
            * Turn.Euler(0, 0, -180);

    /// <summary>
    /// Levels share the full circle evenly, and the pitch alternates between 18 degrees at even
    /// levels and 8 at odd ones. Fractions fall between: stone 18 of the road is level 1.5, at 13
    /// degrees. With 12 levels, level 3 stands at 90 degrees and the last closes the circle.
    /// </summary>
    static Vector3 OnRoad(float level, int count) =>
        Vector3.Transform(Vector3.UnitZ * Radius, Turn.Euler(13 + 5 * MathF.Cos(level * MathF.PI), level * 360 / count, 0));

    // The picture covers one half and its mirror image the other, so that there is no seam.
    void PaintSky()
    {
        var (mesh, area) = (Mesh.Sphere(sky.Bounds.Extents.X), panorama.Area);
        for (int i = 0; i < mesh.TexturePoints.Count; i++)
        {
            var point = mesh.TexturePoints[i];
            // Across runs 1, 0, 1 as X goes 0, 0.5, 1, which mirrors the picture. Down is
            // stretched by 1.3 about the middle and clamped, so near the poles the edge rows
            // repeat: Y = 1 gives -0.15 and becomes 0.01.
            float across = Math.Abs(point.X * 2 - 1), down = Math.Clamp(0.5f + (0.5f - point.Y) * 1.3f, 0.01f, 0.99f);
            // Stays a pixel inside the sprite's left and right edges, so neighbours in the same
            // texture don't bleed in. The area counts rows from the top and texture points from
            // the bottom, hence the 1 minus.
            mesh.TexturePoints[i] = new((area.X + 1 + across * (area.Width - 2)) / panorama.Texture.Width,
                1 - (area.Y + down * area.Height) / panorama.Texture.Height);
        }
        sky.Mesh = mesh;
        sky.Material.MainTexture = panorama.Texture;
    }
}
