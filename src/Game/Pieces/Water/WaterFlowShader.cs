using System.Numerics;

namespace Mirelglow;

/// <summary>The water as a picture over the board, one pixel for each small field.</summary>
public sealed class WaterFlowShader : WaterFlow
{
    public SceneObject? planeTemplate;
    public Color waterColor = Color.White;
    /// <summary>Repeats over the whole water, in two layers that glide over each other.</summary>
    public Sprite? waves;

    Texture? surface;

    [NotStored] public Texture? texture;
    [NotStored] public MeshRenderer? meshRenderer;

    public override void ManualStart(int width1, int height1, int beforex1, int beforey1, int afterx1, int aftery1,
        Func<int, int, bool> isAvailableCallback)
    {
        base.ManualStart(width1, height1, beforex1, beforey1, afterx1, aftery1, isAvailableCallback);
        texture = new Texture(widthScaled, heightScaled) { Name = "water", Mipmaps = false };
        if (planeTemplate == null) return;
        var middle = Cell.GetTargetPosition(width1 * 0.5f - 0.5f, height1 * 0.5f - 0.5f) - new Vector3(0, (aftery1 - beforey1) * 0.5f, 0);
        if (Logic.AddChild(planeTemplate, middle) is not { } plane) return;
        // Upside down, because the texture begins at the bottom and the board at the top.
        plane.LocalScale = new Vector3(width, Cell.height * -height, 0);
        meshRenderer = plane.InChildren<MeshRenderer>();
        if (meshRenderer == null) return;
        meshRenderer.Material.MainTexture = texture;
        meshRenderer.Material.WaterSize = new(width, height);
        if (waves == null) return;
        surface = Tile(waves);
        meshRenderer.Material.Waves = surface;
        meshRenderer.Material.UpperWaves = surface;
    }

    /// <summary>A picture of its own, because a part of an atlas cannot repeat.</summary>
    static Texture Tile(Sprite sprite)
    {
        var (area, picture) = (sprite.Area, sprite.Texture);
        // Atlases count from the top.
        (int left, int bottom) = ((int)area.X, picture.Height - (int)area.Top);
        var tile = new Texture((int)area.Width, (int)area.Height) { Name = "waves", Wrap = TextureWrap.Repeat };
        for (int x = 0; x < tile.Width; x++)
            for (int y = 0; y < tile.Height; y++) tile.SetPixel(x, y, picture.GetPixel(left + x, bottom + y));
        return tile;
    }

    protected override void FillCellFull(int x, int y) => FillCellPartially(x, y, 1);

    // Beside the board the gates and their ways show the water.
    protected override void FillCellPartially(int x, int y, float t)
    {
        if (Logic.GetCell(x / scale - beforex, y / scale - beforey) != null) texture!.SetPixel(x, y, waterColor.WithAlpha(t));
    }

    protected override void OnFilledBigCell(int i, int j) { }

    protected override void OnDestroyed()
    {
        texture?.Dispose();
        surface?.Dispose();
    }
}
