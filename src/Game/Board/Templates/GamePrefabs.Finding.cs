/*
 * Finds the template for a square, a piece, creme, a flower or a gravity direction. Layered kinds
 * look in their array first and fall back on single templates where there are some. Pieces are
 * left to the Template function of their PieceSetup, which gets this object to choose from.
 */
namespace Mirelglow;

public sealed partial class GamePrefabs
{
    public SceneObject? GetPrefab(CellKind cellKind, bool assert)
    {
        switch (cellKind)
        {
            case CellKind.Normal: return null;
            case CellKind.Jelly1: return Layer(jelly, 0) ?? jellyPrefab;
            case CellKind.Jelly2: return Layer(jelly, 1) ?? doubleJellyPrefab;
            case CellKind.Jelly3: return Layer(jelly, 2);
            case CellKind.Jelly4: return Layer(jelly, 3);
            case CellKind.MovingJelly: return movingJellyPrefab;
            default:
                Log.Info("No cellKind " + (int)cellKind);
                return null;
        }
    }

    /// <param name="color">For a booster piece the number of its <see cref="SpellKind"/>.</param>
    /// <param name="assert">A missing template is an error.</param>
    public SceneObject? GetPrefab(ItemKind itemKind, ColorKind color, bool assert) =>
        PieceSetup.Of(itemKind).Template?.Invoke(this, color, assert);

    /// <summary>
    /// Pieces are stored from TimeFreeze on, and spells past the end share the last one: with 3
    /// pieces, a spell 5 after TimeFreeze gets index 2.
    /// </summary>
    public SceneObject? GetBoosterPiece(SpellKind spell, bool assert) =>
        Utils.GetArrayElement(BoosterPieces, Math.Min(spell - SpellKind.TimeFreeze, BoosterPieces.Length - 1), assert);

    /// <summary>
    /// Layers count from 1, so 1 reads index 0.
    /// </summary>
    public SceneObject? GetCreme(int layers) => Layer(creme, layers - 1) ?? layers switch
    {
        1 => Jelly3Prefab,
        2 => Jelly4Prefab,
        _ => null,
    };

    static SceneObject? Layer(SceneObject[] templates, int index) => index < templates.Length ? templates[index] : null;

    public SceneObject? FlowerOfCampaign()
    {
        if (Flower.Count == 0)
        {
            Log.Error("Flower is 0, while getting prefab");
            return null;
        }
        // Campaign 1 takes the first flower, as does a level without parameters; campaigns beyond
        // the list take the last.
        int campaign = The.level?.levelParameters is { } place ? EnumHelper.CampaignToInt(place.campaign) : 0;
        return Flower[Math.Min(Math.Max(campaign - 1, 0), Flower.Count - 1)];
    }

    public SceneObject? GetGravity(GravityDirection gravityDirection, bool assert) =>
        Utils.GetArrayElement(gravityPrefabs, (int)gravityDirection, assert);
}
