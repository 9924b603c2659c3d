/*
 * Sets the radius to two and makes BigBurn the blast itself, once now and once when the board
 * rests.
 */
namespace Mirelglow;

/// <summary>What two wrapped candies become: it explodes twice and reaches two squares far.</summary>
public sealed class WrappedBigBomb : WrappedBomb
{
    public WrappedBigBomb() => bombRadius = 2;

    public override ItemKind GetKind() => ItemKind.WrappedBigBomb;
    public override int GetScore() => 2 * ScoresSetup.wrappedCandyKill;

    /// <summary>
    /// The inherited BigBurn calls this on the new piece; without the override it would keep
    /// replacing itself.
    /// </summary>
    public override void BigBurn(int comboId)
    {
        StartRoutine(Bomb(bombRadius, kill: false, comboId));
        ActivateBomb(bombRadius, wait: false, comboId);
    }

    public override SceneObject? GetWrapped2Explosion() => GamePrefabs.instance?.wrappedBigExplosion;
    public override SceneObject? GetWrapped1Explosion() => GamePrefabs.instance?.wrappedBigExplosion;
}
