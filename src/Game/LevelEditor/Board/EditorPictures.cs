namespace Mirelglow;

/// <summary>The pictures of the board's own templates, as the editor shows them.</summary>
public sealed class EditorPictures(GamePrefabs prefabs)
{
    readonly Dictionary<SceneObject, Sprite?> textures = [];
    readonly Dictionary<(ItemKind, ColorKind), Sprite?> pieces = [];

    public GamePrefabs Prefabs => prefabs;

    /// <summary>The first picture in a template.</summary>
    public Sprite? GetTexture(SceneObject? template)
    {
        if (template == null) return null;
        if (!textures.TryGetValue(template, out var picture))
            textures[template] = picture = template.InChildren<SpriteRenderer>(inactiveToo: true)?.Sprite;
        return picture;
    }

    /// <summary>None when the game has no such piece.</summary>
    public Sprite? Piece(ItemKind item, ColorKind colour)
    {
        if (!CandyHelper.HasColor(item)) colour = ColorKind.None;
        if (!pieces.TryGetValue((item, colour), out var picture)) pieces[(item, colour)] = picture = FindPiece(item, colour);
        return picture;
    }

    // The templates for a colour of chance look green, so those pieces have pictures of their own.
    Sprite? FindPiece(ItemKind item, ColorKind colour)
    {
        if (item == ItemKind.LineCandy) item = ItemKind.LineHorizontal;
        if (item == ItemKind.BonusBooster) return EditorSkin.Picture("BonusBoosterNone");
        if (colour == ColorKind.None && Assets.Load<Sprite>("editor-any-" + EnumText.Name(item)) is { } any) return any;
        return GetTexture(prefabs.GetPrefab(item, colour, assert: false));
    }

    public Sprite? Jelly(CellKind kind) => GetTexture(prefabs.GetPrefab(kind, assert: false));

    public Sprite? Of(Brush brush) => brush.Kind switch
    {
        BrushKind.Candy => Piece(brush.Item, brush.Colour),
        BrushKind.Jelly => brush.Jelly == CellKind.MovingJelly ? EditorSkin.Picture("MovingJelly") : Jelly(brush.Jelly),
        BrushKind.Gravity => GetTexture(prefabs.GetGravity(GravityDirection.Down, assert: false)),
        BrushKind.Cage => GetTexture(prefabs.cagePrefab),
        BrushKind.Wall => GetTexture(prefabs.wall),
        BrushKind.HorizontalWall => GetTexture(prefabs.wallHorizontal),
        BrushKind.Changeling => GetTexture(prefabs.changeling),
        BrushKind.Pasable => GetTexture(prefabs.passable),
        BrushKind.Available => GetTexture(prefabs.notAvailable),
        BrushKind.Collector => GetTexture(prefabs.Collector),
        BrushKind.GeneratorOn => GetTexture(prefabs.generatorOn),
        BrushKind.GeneratorOff => GetTexture(prefabs.generatorOff),
        BrushKind.InputGate => prefabs.inputGateEditor,
        BrushKind.OutputGate => prefabs.outputGateEditor,
        BrushKind.Empty => EditorSkin.Picture("editor-rubber"),
        BrushKind.Default => EditorSkin.Picture("sign-replay"),
        BrushKind.Copy => EditorSkin.Picture("editor-copy"),
        BrushKind.Paste => EditorSkin.Picture("editor-paste"),
        _ => null,
    };

    public Sprite? Of(BrushKind kind) => Of(new Brush(kind));

    /// <summary>Numbers beyond the last picture share it.</summary>
    public Sprite? Checkpoint(int number) =>
        number < 1 || prefabs.checkpoints.Length == 0
            ? null
            : GetTexture(prefabs.checkpoints[Math.Min(number, prefabs.checkpoints.Length - 1)]);
}
