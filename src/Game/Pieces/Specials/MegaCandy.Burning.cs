/*
 * Runs the mega candy's work as coroutines that hold locks while they walk the visible cells with
 * a short pause after each hit. BurnNormal and BurnMega strike the pieces as they reach them.
 * BurnLine and BurnWrapped first let Convert turn pieces into specials and collect their cells in
 * a list, then pass that list to SetOff, which sets them off together. All four end the mega
 * itself through Die.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

public partial class MegaCandy
{
    const float BurnStep = 0.05f;
    /// <summary>
    /// Shorter than BurnStep because BurnMega takes far more than one colour: 60 pieces need 2.1
    /// seconds at this pace instead of 3.
    /// </summary>
    const float BurnAllStep = 0.035f;
    const float ConvertStep = 0.15f;
    const float LastWait = 0.5f;
    /// <summary>
    /// Both the life of an arc and the last wait of BurnMega, so the final arc has run its time
    /// before the partner dies.
    /// </summary>
    const float ArcTime = 0.3f;

    /// <summary>Something else has destroyed it.</summary>
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        using var held = Lock();
        ShowExplosion();
        Whirl();
        // Waiting for the inner routine keeps the hold above until the whole burn is over.
        yield return StartRoutine(BurnNormal(Logic.GetRandomColorFromField(), comboId));
    }

    /// <summary>Every piece of a colour.</summary>
    public IEnumerator BurnNormal(ColorKind color, int comboId)
    {
        using Hold held = LockThis(), falls = LockFall();
        foreach (var cell in Logic.visibleCells)
        {
            // The cell is read when its turn comes, so a piece that fell or changed during the
            // pauses is judged as it is now. The mega is no BaseColorCandy and can't match itself.
            if (cell.candy is not BaseColorCandy victim || !victim.FitColor(color)) continue;
            Strike(cell, victim, comboId);
            yield return Wait.For(BurnStep);
        }
        if (!killed) yield return SwellRoutine(LastWait);
        Die(comboId);
    }

    /// <summary>Every piece, column by column.</summary>
    public IEnumerator BurnMega(CandyObject another, int comboId)
    {
        using Hold held = LockThis(), partner = another.Lock(), falls = LockFall();
        another.TriggerAnimation("Whirl");
        foreach (var cell in Logic.visibleCellsColsFirst)
        {
            // The mega and its partner are left out because both are killed after the sweep.
            if (cell.candy is not { } victim || victim == this || victim == another || !victim.CanBeKilledByMega()) continue;
            Strike(cell, victim, comboId);
            yield return Wait.For(BurnAllStep);
        }
        yield return Wait.For(ArcTime);
        // The partner is released before its Kill rather than at the end of the routine. The using
        // disposes it once more there, so Hold has to bear a second Dispose.
        partner.Dispose();
        another.Kill(killNeighbours: true, comboId: null, killJelly: true);
        Die(comboId);
    }

    /// <summary>
    /// The arc comes first because it is placed by the victim's position. Where the cell doesn't
    /// let its candy burn, the hit goes to the cell's content instead.
    /// </summary>
    void Strike(Cell cell, CandyObject victim, int comboId)
    {
        InstanciateElectricEffect(victim);
        if (cell.CanBurnCandy()) victim.BurnCoroutine(scores: true, lineBurn: true, comboId);
        else cell.ClearContent(comboId);
    }

    /// <summary>Pieces of the line candy's colour become line candies, and then all sweep.</summary>
    public IEnumerator BurnLine(ColorKind color, LineCandy lineCandy, int comboId)
    {
        // Settled once, before the lambda captures it, so the pieces searched for and the line
        // candies made share one colour.
        color = GetColor(color);
        using Hold held = LockThis(), falls = LockFall();
        lineCandy.Kill(killNeighbours: true, comboId: null, killJelly: true);
        var converted = new List<Cell>();
        yield return StartRoutine(Convert(color, cell => cell.AddLineCandy(color), converted));
        SetOff(converted, comboId);
        Die(comboId);
    }

    /// <summary>Pieces of the wrapped candy's colour become bombs, and then all explode.</summary>
    public IEnumerator BurnWrapped(ColorKind color, Cell cellObj, int comboId)
    {
        color = GetColor(color);
        using Hold held = LockThis(), falls = LockFall();
        // The candy is looked up in the cell now; if the cell is empty, the conversion still goes
        // on.
        cellObj.candy?.CandyKill(forced: true, stopRoutines: true, effect: true, comboId, killNeighbours: true, killJelly: true);
        var converted = new List<Cell>();
        yield return StartRoutine(Convert(color, cell => cell.AddWrappedBomb(), converted));
        Die(comboId);
        SetOff(converted, comboId);
    }

    /// <summary>
    /// An iterator can't return the list, so the caller passes one in and reads it after waiting.
    /// Of a plain piece, a BombCandy and a LineCandy that fit the colour, the first is replaced and
    /// listed, the second listed as it is, the third left out.
    /// </summary>
    IEnumerator Convert(ColorKind color, Action<Cell> create, List<Cell> converted)
    {
        using var held = Lock();
        // Kept apart from converted, so that activation is given back only to pieces that had it
        // taken away here.
        var made = new List<CandyObject>();
        foreach (var cell in Logic.visibleCells)
        {
            if (cell.candy is not BaseColorCandy old || !old.FitColor(color)) continue;
            // A wrapped candy in the middle of its explosion has to finish it.
            if (old is LineCandy || old is WrappedCandy && old.IsLocked()) continue;
            // These go off as they are: a goal may want them and no others would come, or they give something.
            if (old is BombCandy or BonusCandy || Logic.IsChangeling(old))
            {
                converted.Add(cell);
                continue;
            }
            // The old piece has to leave the cell before create puts the new one there.
            old.MakeWay();
            create(cell);
            if (cell.candy is not { } candy) continue;
            // Nothing may set it off before all are ready.
            candy.activationDisabled = true;
            converted.Add(cell);
            made.Add(candy);
            InstanciateElectricEffect(candy);
            SoundUtils.PlaySound(SoundFxManager.instance?.spawnObjectByMega);
            yield return Wait.For(ConvertStep);
        }
        // Callers wait for this routine, so SetOff finds the pieces enabled again.
        foreach (var candy in made) candy.activationDisabled = false;
    }

    static void SetOff(List<Cell> converted, int comboId)
    {
        // Takes whatever candy the cell holds now and skips empty cells. With lineBurn false,
        // WrappedCandy.BurnPrivate goes through Kill, which arms the bomb instead of exploding at
        // once.
        foreach (var cell in converted) cell.candy?.BurnCoroutine(scores: true, lineBurn: false, comboId);
    }

    /// <summary>
    /// Routines of this same candy call this, and BurnWrapped still has its SetOff to do
    /// afterwards, so stopRoutines is false.
    /// </summary>
    void Die(int comboId) => CandyKill(forced: true, stopRoutines: false, effect: true, comboId, killNeighbours: true, killJelly: true);

    void ShowExplosion() => CandyEffect.Show(GamePrefabs.instance?.megaCandyExplosion, Owner.Position);

    /// <summary>Until it dies of its work.</summary>
    void Whirl() => TriggerAnimation("Whirl");

    /// <summary>An arc from the mega to the piece.</summary>
    public virtual void InstanciateElectricEffect(CandyObject candy)
    {
        SoundUtils.PlaySound(SoundFxManager.instance?.triggerMega);
        if (GamePrefabs.instance?.electricFieldPrefab is not { } template || Logic.PiecesHolder is not { } holder) return;
        Vector3 from = Owner.LocalPosition, way = candy.Owner.LocalPosition - from;
        var arc = Spawn(template, holder);
        // The arc sits halfway and is stretched to the distance. From (0, 0) to (3, 4) it lies at
        // (1.5, 2), one unit down in z, with X scale 5 and an angle of about 53 degrees.
        arc.LocalPosition = from + way / 2 - Vector3.UnitZ;
        arc.LocalScale = arc.LocalScale with { X = new Vector2(way.X, way.Y).Length() };
        arc.LocalAngles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        Destroy(arc, ArcTime);
    }
}
