/*
 * Completes the props in two steps. OnCreated hands textures, a sprite and the triangles of the
 * hole to the exhibits, and OnSceneStart makes the calls that set others going or fill them. Both
 * find an exhibit by its component type through Exhibit, so the scene needs one of each type asked
 * for.
 */
namespace Mirelglow;

/// <summary>Gives the exhibits of the props' gallery what content cannot: textures, triangles and calls.</summary>
public sealed class GalleryProps : Component
{
    // The frame round the hole: four corners and four sides, each a square of two triangles.
    static readonly int[][] squares =
        [[0, 1, 2, 3], [1, 5, 4, 2], [5, 7, 6, 4], [8, 9, 7, 5], [12, 13, 9, 8], [14, 12, 8, 10], [15, 14, 10, 11], [11, 10, 1, 0]];

    public List<Sprite> textures = [];
    public required Sprite waves;

    protected override void OnCreated()
    {
        Exhibit<TextureAnimation>().textures = textures.ConvertAll(static sprite => sprite.Texture);
        // A texture that is shifted past its edge then goes on from its other side instead of
        // stretching its last pixels.
        waves.Texture.Wrap = TextureWrap.Repeat;
        Exhibit<TextureOffsetAnimation>().Get<Renderer>()!.Material.MainTexture = waves.Texture;
        var water = Exhibit<WaterAnimation>();
        water.textureFrames1 = water.textureFrames2 = [waves.Texture];
        Exhibit<BeamColorSwitching>().SwitchSprite(1);
        var hole = Exhibit<TutorialHole>().tutorialMesh!;
        hole.Mesh = new Mesh();
        // Corners 0, 1, 2, 3 become the triangles 0, 1, 2 and 0, 2, 3, so eight squares give 48
        // indices. They reach 15, which means sixteen vertices.
        hole.Mesh.Triangles.AddRange(
            squares.SelectMany(static corners => new[] { corners[0], corners[1], corners[2], corners[0], corners[2], corners[3] }));
        hole.Material.Color = new Color(0.1f, 0.06f, 0.25f, 0.8f);
    }

    protected override void OnSceneStart()
    {
        var placer = Exhibit<AnimatedBoosterPlacerOnGrid>();
        placer.StartRoutine(placer.GoToAdventure(0, null, right: false, default, 1));
        var path = Exhibit<SplinePlacer>();
        // One copy stands at the middle of each line of the path: between 0 and 10 it is at 5.
        foreach (var (from, to) in path.getLines()) Spawn(path.objectToPlace!, path.Owner, (from + to) / 2, path.Owner.Rotation).Active = true;
        AllLevels.InitializeLevels();
        var countdown = Stage.First<ScoresPanelCountdown>()!;
        countdown.currentLevel = AllLevels.FindLevel(1);
        countdown.SyncLabels();
        Stage.First<TargetObj>()!.SetSprite("WrappedRed1");
    }

    /// <summary>
    /// Inactive children count too. A missing exhibit gives null, which fails where the caller
    /// first uses it.
    /// </summary>
    T Exhibit<T>() where T : Component => InChildren<T>(inactiveToo: true)!;
}
