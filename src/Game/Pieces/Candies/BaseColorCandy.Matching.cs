using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The match rule. Every piece measures the runs through itself; the best placed one resolves them and leaves a special.
public abstract partial class BaseColorCandy
{
    /// <summary>Seconds that four or more candies take to melt together.</summary>
    public const float MergeTime = 0.4f;
    /// <summary>Seconds for which a finished run waits for pieces that are on their way to it. Then it burns without them.</summary>
    const float Patience = 0.4f;
    /// <summary>How far a better placed piece is looked for.</summary>
    const int LeaderDistance = 3;

    /// <summary>Since then, on the board's clock, the piece has been in a finished run.</summary>
    double? finishedAt;

    /// <param name="forced">After a swap: the piece looks even though it has just arrived.</param>
    public void CheckBurnPrivateWithColor(ColorKind color, bool forced)
    {
        if (!forced && !Ready) return;
        bool willGrow = false;
        int left = CountRun(color, -1, 0, checkReady: true, ref willGrow), right = CountRun(color, 1, 0, checkReady: true, ref willGrow);
        int above = CountRun(color, 0, -1, checkReady: true, ref willGrow), below = CountRun(color, 0, 1, checkReady: true, ref willGrow);
        int row = left + 1 + right, column = above + 1 + below;
        bool isFinished = row >= 3 || column >= 3;
        finishedAt = isFinished ? finishedAt ?? Clock.Scaled : null;
        bool hasWaited = finishedAt + Patience <= Clock.Scaled;
        if (willGrow && !hasWaited || !forced && CanFallDown())
        {
            ScheduleCheckBurn();
            return;
        }
        if (!isFinished) return;
        if (FindLeader(color, [left, right, above, below]) is var leader && leader != this)
        {
            ScheduleCheckBurn();
            leader.CheckBurn(forced);
            return;
        }
        if (IsSpent(row >= 3 ? (-left, right) : default, column >= 3 ? (-above, below) : default)) return;
        int comboId = Logic.GenerateComboId();
        if (row >= 5)
        {
            if (column >= 3)
            {
                Resolve(ActivateLine(0, 1, -above, -1, color, kill: false, comboId));
                Resolve(ActivateLine(0, 1, 1, below, color, kill: false, comboId));
            }
            Resolve(ActivateLine(1, 0, -left, right, color, kill: true, comboId));
        }
        else if (column >= 5)
        {
            if (row >= 3)
            {
                Resolve(ActivateLine(1, 0, -left, -1, color, kill: false, comboId));
                Resolve(ActivateLine(1, 0, 1, right, color, kill: false, comboId));
            }
            Resolve(ActivateLine(0, 1, -above, below, color, kill: true, comboId));
        }
        else if (row >= 3 && column >= 3) Resolve(ActivateWrapped(-left, right, -above, below, color, comboId));
        else if (row >= 3) Resolve(ActivateLine(1, 0, -left, right, color, kill: true, comboId));
        else Resolve(ActivateLine(0, 1, -above, below, color, kill: true, comboId));
    }

    /// <summary>
    /// All of the run have gone off. Armed bombs stay in their squares until the board rests, and it would never rest if they
    /// matched again and again.
    /// </summary>
    bool IsSpent((int From, int To) row, (int From, int To) column)
    {
        for (int x = row.From; x <= row.To; x++)
            if (At(Cell!, x, 0) is { activatedThis: false }) return false;
        for (int y = column.From; y <= column.To; y++)
            if (At(Cell!, 0, y) is { activatedThis: false }) return false;
        return true;
    }

    // On the board: the match goes on when the piece is gone.
    void Resolve(IEnumerator match) => Logic.StartRoutine(match);

    /// <summary>The best placed piece of the runs through this one: itself, if none is better.</summary>
    /// <param name="lengths">How far the runs reach, in the order of <see cref="GameLogic.Neighbours4"/>.</param>
    BaseColorCandy FindLeader(ColorKind color, ReadOnlySpan<int> lengths)
    {
        var leader = this;
        int best = GetBurnEstimation(color);
        for (int distance = 1; distance <= LeaderDistance; distance++)
            for (int side = 0; side < lengths.Length; side++)
            {
                var (x, y) = GameLogic.Neighbours4[side];
                if (distance > lengths[side] || GetNeighbour(x * distance, y * distance) is not BaseColorCandy other) continue;
                if (other is ColorlessBonusCandy) continue;            // it never resolves a run
                int rank = other.GetBurnEstimation(color);
                if (rank > best) (leader, best) = (other, rank);
            }
        return leader;
    }

    /// <summary>Burns a straight run from its first piece to its last, counted from this one, which leads it.</summary>
    public IEnumerator ActivateLine(int dx, int dy, int first, int last, ColorKind color, bool kill, int comboId)
    {
        var home = Cell!;
        using var held = LockThis();
        int total = last - first + 1;
        List<CandyObject> others = [], merging = [];
        for (int i = first; i <= last; i++)
            if (At(home, dx * i, dy * i) is { } candy && !candy.IsLocked())
            {
                others.Add(candy);
                if (candy is NormalCandy) merging.Add(candy);
            }
        PreKillCandy(comboId, killNeighbours: true);
        foreach (var candy in merging) candy.PreKillCandy(comboId, killNeighbours: true);
        Logic.KillNeighbours();
        if (total >= 4)
        {
            using var locks = new HeldPieces(Logic.Pieces, others);
            var timer = new Timer(MergeTime);
            while (!timer.IsEnded)
            {
                Merge(merging, home, GetMergeT(timer), timer.GetCompletePercent());
                yield return null;
            }
        }
        for (int i = first; i <= last; i++)
            if (At(home, dx * i, dy * i) is { survivesCombo: false } candy && !candy.IsLocked())
                candy.BurnCoroutine(scores: false, lineBurn: true, comboId);
        foreach (var candy in merging)
            if (candy.survivesCombo) candy.Survive();
        LeaveSpecial(home, total, color, isColumn: dy != 0);
        held.Dispose();
        if (killed) yield break;
        if (survivesCombo)
        {
            // The new special stands in its place.
            if (!ReferenceEquals(home.candy, this)) Vanish();
            else if (kill) Survive();
        }
        else if (kill) BurnCoroutine(scores: false, lineBurn: true, comboId);
    }

    void LeaveSpecial(Cell home, int total, ColorKind color, bool isColumn)
    {
        if (total < 4)
        {
            Logic.AddScore(GetScore(), Owner, GetColor());
            return;
        }
        // Colourless runs leave nothing.
        if (CandyHelper.IsRealColor(color))
            PerformInSpecificCell(home, cell =>
            {
                if (total == 4)
                    cell.AddLineCandy(color, orientation: isColumn ? LineCandyOrientation.Horizontal : LineCandyOrientation.Vertical);
                else cell.AddMegaCandy();
            });
        Logic.AddScore(total == 4 ? ScoresSetup.lineCandyActivate : ScoresSetup.universalCandyActivate, Owner, GetColor());
    }

    /// <summary>Burns two runs that cross in this piece.</summary>
    public IEnumerator ActivateWrapped(int x1, int x2, int y1, int y2, ColorKind color, int comboId)
    {
        var home = Cell!;
        List<CandyObject> burning = [], merging = [];
        List<Cell> possibleCells = [home];
        Gather(this);
        for (int x = x1; x <= x2; x++)
            if (x != 0) Gather(At(home, x, 0));
        for (int y = y1; y <= y2; y++)
            if (y != 0) Gather(At(home, 0, y));

        foreach (var candy in burning) candy.PreKillCandy(comboId, killNeighbours: true);
        using var locks = new HeldPieces(Logic.Pieces, burning);
        Logic.KillNeighbours();
        var timer = new Timer(MergeTime);
        while (!timer.IsEnded)
        {
            Merge(merging, home, GetMergeT(timer), timer.GetCompletePercent());
            yield return null;
        }
        locks.Dispose();
        foreach (var candy in burning)
        {
            if (candy == this) continue;
            if (!candy.survivesCombo) candy.BurnCoroutine(scores: false, lineBurn: true, comboId);
            else candy.Survive();
        }
        BurnCoroutine(scores: false, lineBurn: true, comboId);
        if (CandyHelper.IsRealColor(color))
            PerformAtAnyCell(possibleCells, cell =>
            {
                if (Logic.useWrappedBombs) cell.AddWrappedBomb();
                else cell.AddWrappedCandy(color);
            });
        Logic.AddScore(ScoresSetup.wrappedCandyActivate, Owner, GetColor());

        void Gather(CandyObject? candy)
        {
            if (candy == null) return;
            burning.Add(candy);
            if (candy is NormalCandy && !candy.IsLocked()) merging.Add(candy);
            if (candy != this && !candy.Cell!.cage) possibleCells.Add(candy.Cell);       // a caged candy lives on
        }
    }

    /// <summary>Slow at first, then ever faster.</summary>
    public float GetMergeT(Timer t) => MathF.Pow(t.GetCompletePercent(), 3);

    /// <summary>They swell before they go, so that the match answers at once.</summary>
    void Merge(List<CandyObject> merging, Cell target, float way, float time)
    {
        float size = 1 + 0.2f * MathF.Sin(MathF.PI * MathF.Sqrt(time));
        if (!survivesCombo) Owner.LocalScale = scaleInitial * size;
        foreach (var candy in merging)
            if (candy is { IsDestroyed: false, survivesCombo: false, Cell: { } own })
            {
                candy.Owner.LocalPosition = Vector3.Lerp(own.localPosition, target.localPosition, way);
                candy.Owner.LocalScale = candy.scaleInitial * size;
            }
    }

    CandyObject? At(Cell home, int dx, int dy) => Logic.GetCandy(home.column + dx, home.row + dy);

    /// <summary>Acts on the square unless something other than a plain candy stands there.</summary>
    public void PerformInSpecificCell(Cell cell, Action<Cell> action)
    {
        if (cell.candy is null or NormalCandy or JokerCandy) action(cell);
    }

    /// <summary>Acts on the first square that is free or holds a plain candy.</summary>
    public void PerformAtAnyCell(List<Cell> possibleCells, Action<Cell> action)
    {
        if (possibleCells.Find(cell => cell.candy is null or NormalCandy) is { } free) action(free);
    }
}
