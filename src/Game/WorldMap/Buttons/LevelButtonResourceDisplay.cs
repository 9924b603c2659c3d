namespace Mirelglow;

/// <summary>
/// Shows beside a level's button which of the village's materials fall on its board. It starts after the loader has given the level.
/// </summary>
[HookOrder(100)]
public sealed class LevelButtonResourceDisplay : Component
{
    public List<SpriteRenderer> icons = [];
    public Sprite? wood, stone, iron, coal;

    protected override void OnSceneStart()
    {
        var generators = (Get<LevelButtonNewEngine>()?.currentLevel as LevelConfig)?.ItemGenerator ?? [];
        var materials = generators.Select(generator => PictureOf(generator?.ColorKind)).OfType<Sprite>().ToList();
        foreach (var (i, icon) in icons.Index())
        {
            icon.Owner.Active = i < materials.Count;
            icon.Sprite = materials.ElementAtOrDefault(i);
        }
    }

    Sprite? PictureOf(ColorKind? color) => color switch
    {
        ColorKind.ResourceWood => wood,
        ColorKind.ResourceStone => stone,
        ColorKind.ResourceIron => iron,
        ColorKind.ResourceCoal => coal,
        _ => null,
    };
}
