using System.Collections;
using System.Numerics;

namespace Mirelglow;

// A sweep goes outwards one square at a time and pauses only where it hits something.
public partial class LineCandy
{
    const float StepTime = 0.05f;
    const float TurnTime = 0.5f;

    static readonly Vector3 wayOfRow = new(34, 0, 0), wayOfColumn = new(0, 22, 0);

    int Reach => The.level!.MaxSize;

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        BringToFrontRenderer();
        var home = Cell!;
        using Hold held = Lock(), falls = LockFall();
        CreateEffect(home, orientation, wide: false);
        Ready = false;
        for (int i = 1; i < Reach; i++)
            if (BurnPair(home, i, 0, orientation, comboId) > 0) yield return Wait.For(StepTime);
        Ready = true;
        CandyKill(forced: true, stopRoutines: false, effect: true, comboId, killNeighbours: true, killJelly: true);
    }

    /// <summary>With another line candy: row and column at once. The partner dies without a sweep.</summary>
    IEnumerator BurnCross(CandyObject b, int comboId)
    {
        BringToFrontRenderer();
        var home = Cell!;
        CreateEffect(home, LineCandyOrientation.Vertical, wide: false);
        CreateEffect(home, LineCandyOrientation.Horizontal, wide: false);
        using Hold held = Lock(), falls = LockFall();
        b.Kill(killNeighbours: true, comboId: null, killJelly: true);
        CandyKill(forced: true, stopRoutines: false, effect: true, comboId, killNeighbours: true, killJelly: true);
        for (int i = 1; i < Reach; i++)
        {
            int burned = BurnPair(home, i, 0, LineCandyOrientation.Horizontal, comboId)
                + BurnPair(home, i, 0, LineCandyOrientation.Vertical, comboId);
            if (burned > 0) yield return Wait.For(StepTime);
        }
    }

    /// <summary>With a wrapped candy: three rows, then three columns. Neither goes off by itself.</summary>
    IEnumerator BurnWrapped(CandyObject b, Cell cell, int comboId)
    {
        BringToFrontRenderer();
        using Hold touches = BlockInput(), held = LockThis();
        b.CandyKill(forced: true, stopRoutines: true, effect: true, comboId, killNeighbours: true, killJelly: true);
        CandyKill(forced: true, stopRoutines: false, effect: true, comboId, killNeighbours: true, killJelly: true);

        CreateEffect(cell, LineCandyOrientation.Horizontal, wide: true);
        for (int side = -1; side <= 1; side += 2) BurnCandyOnLine(0, Beside(cell, 0, side), comboId, LineCandyOrientation.None);
        using (LockFall())
            for (int i = 1; i < Reach; i++)
                if (BurnWide(cell, i, LineCandyOrientation.Horizontal, comboId) > 0) yield return Wait.For(StepTime);

        yield return Wait.For(TurnTime);
        using var falls = LockFall();
        CreateEffect(cell, LineCandyOrientation.Vertical, wide: true);
        for (int side = -1; side <= 1; side++) BurnCandyOnLine(0, Beside(cell, side, 0), comboId, LineCandyOrientation.None);
        for (int i = 1; i < Reach; i++)
            if (BurnWide(cell, i, LineCandyOrientation.Vertical, comboId) > 0) yield return Wait.For(StepTime);
    }

    int BurnWide(Cell cell, int distance, LineCandyOrientation orientation, int comboId)
    {
        int burned = 0;
        for (int shift = -1; shift <= 1; shift++) burned += BurnPair(cell, distance, shift, orientation, comboId);
        return burned;
    }

    /// <summary>The two squares at a distance, before and behind; answers how many had something to lose.</summary>
    int BurnPair(Cell home, int distance, int shift, LineCandyOrientation orientation, int comboId)
    {
        bool row = orientation == LineCandyOrientation.Horizontal;
        int burned = BurnCandyOnLine(0, row ? Beside(home, -distance, shift) : Beside(home, shift, -distance), comboId, orientation);
        return BurnCandyOnLine(burned, row ? Beside(home, distance, shift) : Beside(home, shift, distance), comboId, orientation);
    }

    Cell? Beside(Cell cell, int dx, int dy) => Logic.GetCell(cell.column + dx, cell.row + dy);

    /// <summary>Burns what stands on the square, or hits what protects it.</summary>
    public int BurnCandyOnLine(int burned, Cell? c, int comboId, LineCandyOrientation orientation)
    {
        if (c is not { IsVisible: true }) return burned;
        if (c.candy == null || !c.CanBurnCandy()) return c.ClearContent(comboId) ? burned + 1 : burned;
        if (c.candy == this) return burned;
        var victim = c.candy;
        bool row = orientation == LineCandyOrientation.Horizontal;
        for (int side = -1; orientation != LineCandyOrientation.None && side <= 1; side += 2)
            Nudge(row ? victim.GetNeighbour(0, side) : victim.GetNeighbour(side, 0), victim, comboId);
        victim.BurnCoroutine(scores: false, lineBurn: true, comboId);
        return burned + 1;
    }

    /// <summary>The wind of a sweep moves what stands beside it.</summary>
    static void Nudge(CandyObject? candy, CandyObject source, int comboId)
    {
        if (candy?.Get<CandyPhysics>() is not { } physics) return;
        (physics.distance, physics.time) = (0.4f, 0.05f);
        physics.ApplayForce(source, comboId, shouldDestroy: false);
    }

    public void CreateEffect(Cell cell, LineCandyOrientation orientation, bool wide)
    {
        if (!Logic.IsLineEffectAllowed(cell.column, cell.row, orientation)) return;
        SoundUtils.PlaySound(SoundFxManager.instance?.triggerLine);
        if (GamePrefabs.instance is not { } prefabs) return;
        bool row = orientation == LineCandyOrientation.Horizontal;
        var template = row ? wide ? prefabs.horWideWavePrefab : prefabs.horWavePrefab
            : wide ? prefabs.verWideWavePrefab : prefabs.verWavePrefab;
        if (template == null) return;
        var way = row ? wayOfRow : wayOfColumn;
        float time = row ? speedHorizontal : speedVertical;
        SendWave(template, cell, Quaternion.Identity, way, time, stays: row ? 4 : 1);
        SendWave(template, cell, Turn.Euler(0, 0, 180), -way, time, stays: 1);
    }

    void SendWave(SceneObject template, Cell cell, Quaternion rotation, Vector3 way, float time, float stays)
    {
        var wave = Spawn(template, Logic.PiecesHolder, Logic.GetGlobalPositionFromLocal(cell.localPosition), rotation);
        foreach (var light in wave.AllInChildren<Renderer>()) light.Color = CandyColors.LightOf(GetColor());
        ValueTween.MoveBy(wave, way, time);
        Destroy(wave, stays);
    }
}
