/*
 * Runs a shuffle from announcement to outcome. ShuffleCoroutine disables the booster buttons,
 * holds the board and hands over to ArrangeRoutine, which collects the shufflable pieces, mixes
 * them, deals them out and looks for a possible swap. Failed attempts are repeated out of sight up
 * to the subclass's limit, with growing readiness to replace pieces. Subclasses supply that limit
 * and the two animations, and the second of these must set shuffleFinished, because the routine
 * waits for it.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Rearranges the pieces in view until there is a move. How they get to their new squares is up to the kinds of it.</summary>
public abstract class ShuffleStrategy : Component
{
    // From here on stubborn boards get other colours, and later fewer.
    const int ChangesBegin = 10, ChangesForAll = 20, FewerColours = 25, FewestColours = 3;

    /// <summary>Short, because runs that the shuffle has made stand until it ends.</summary>
    const float SecondsToLook = 0.2f;

    /// <summary>The pieces have arrived.</summary>
    [NotStored] public bool shuffleFinished;

    protected static GameLogic Board => The.gameLogic!;

    /// <summary>Before the first attempt, from where the pieces stand.</summary>
    public abstract IEnumerator StartShuffleAnimationBefore(Dictionary<CandyObject, Vector3> positionsInitial);

    /// <summary>Brings the pieces to their new squares.</summary>
    public abstract IEnumerator StartShuffleAnimationAfter(Dictionary<CandyObject, Vector3> positionsInitial);

    /// <summary>Attempts at most.</summary>
    public abstract int GetShuffleLimit(ShuffleReason reason);
    public virtual bool ShouldBestHintBeForced() => GlobalSetup.developer || Board.tutorial!.IsActive;
    public virtual void AnimateBoosterButton(ShuffleReason reason) { }
    /// <summary>
    /// The flag is still set from an earlier shuffle, and without this reset the wait in
    /// ArrangeRoutine would not hold for the new one.
    /// </summary>
    public virtual void OnShuffleBegin() => shuffleFinished = false;
    public virtual void OnShuffleFinished() { }

    /// <summary>Says in large letters what is going to happen.</summary>
    public virtual IEnumerator AnimationBeforeShuffling(ShuffleReason reason)
    {
        string key = reason == ShuffleReason.Booster ? "ShuffleActionBooster"
            : The.config.HasFlag(Flag.Mirelglow) ? "ShuffleActionCustom" : "ShuffleAction";
        // Set by the text's callback; without prefabs no text is spawned and the two-second timer
        // alone ends the wait.
        bool isSaid = false;
        if (GuiBase.GuiPrefabs != null) GuiBase.SpawnBigText(Localization.Get(key), () => isSaid = true, 1);
        SoundUtils.PlaySound(SoundFxManager.instance?.Shuffle);
        // Other words may be on the screen: then these are never shown.
        var timer = new Timer(2);
        while (!isSaid && !timer.IsEnded) yield return null;
    }

    /// <param name="changeColors">Where the readiness to change colours begins; it grows with each attempt.</param>
    public IEnumerator ShuffleCoroutine(ShuffleReason reason, int changeColors)
    {
        OnShuffleBegin();
        Log.Info($"ShuffleCoroutine+ for {reason} GameEnded: {Board.gameEnded}");
        BoosterPanel.DisableAllButtons();
        // Covers the announcement and all attempts, and is let go before the hint timer restarts
        // and the booster is counted.
        using (Board.Whole.Hold(this))
        {
            AnimateBoosterButton(reason);
            yield return AnimationBeforeShuffling(reason);
            yield return ArrangeRoutine(reason, changeColors);
        }
        Board.ResetHintTimer();
        Log.Info("ShuffleCoroutine-");
        BoosterPanel.EnableAllButtons();
        if (reason == ShuffleReason.Booster) Board.OnBoosterUsedPublic(SpellKind.Shuffle);
        OnShuffleFinished();
    }

    /// <summary>
    /// Only the first attempt plays the opening animation and only the last one made plays the
    /// closing one; those between change the squares' pieces with a frame's pause after each.
    /// </summary>
    IEnumerator ArrangeRoutine(ShuffleReason reason, int changeColors)
    {
        var board = Board;
        int numberOfColours = The.level!.numberOfColours;
        bool somethingToSwap = false;
        int limit = GetShuffleLimit(reason);
        var positions = new Dictionary<CandyObject, Vector3>();
        try
        {
            for (int i = 0; i < limit; i++)
            {
                if (i > 0)
                {
                    Log.Info($"Shuffle {i} GameEnded: {board.gameEnded}");
                    // The game can end during the pause between attempts. No closing animation has
                    // run then, so the waiting branch below must not be reached; a booster, which
                    // would take it, has a limit of one in both strategies.
                    if (board.gameEnded) break;
                }
                changeColors++;
                // Started from 0, the counter first passes this test at 30, then at 35 and 40.
                // Each time one colour fewer is asked for, but not fewer than three.
                if (changeColors > FewerColours && changeColors % 5 == 0)
                    board.SetNumberOfColours(Math.Max(FewestColours, The.level.numberOfColours - 1));
                // Collected anew for each attempt, since Deal may have replaced pieces of the last
                // one.
                Collect(out var cells, out var pieces);
                Utils.Shuffle(pieces);
                foreach (var piece in pieces) positions[piece] = piece.Owner.LocalPosition;
                if (i == 0) yield return StartShuffleAnimationBefore(positions);
                Deal(cells, pieces, positions, changeColors);
                somethingToSwap = FindSwap();
                // The last permitted attempt is shown even if it has no swap, so the pieces do not
                // stay hidden or in the middle.
                if (somethingToSwap || i + 1 == limit)
                {
                    yield return StartShuffleAnimationAfter(positions);
                    break;
                }
                yield return null;
            }
        }
        finally
        {
            // Fewer colours are only a help for dealing; the level's own number returns however
            // the attempts end.
            board.SetNumberOfColours(numberOfColours);
        }

        // Only a shuffle that was not a booster can lose the game. A booster without a resulting
        // swap goes on to the wait like a success.
        if (!somethingToSwap && reason != ShuffleReason.Booster)
        {
            if (board.gameEnded) Log.Error("Game already ended - no reason to Lose with NoPossibleMoves after shuffle");
            else board.Lose(LostCondition.NoPossibleMoves, null);
        }
        else
        {
            while (!shuffleFinished || !Board.AreAllReady()) yield return null;
            yield return Wait.For(SecondsToLook);
        }
    }

    static void Collect(out List<Cell> cells, out List<CandyObject> pieces)
    {
        (cells, pieces) = ([], []);
        foreach (var cell in Board.visibleCells)
            if (cell.CanShuffle())
            {
                cells.Add(cell);
                pieces.Add(cell.candy!);
            }
    }

    // The pieces belong to their new squares at once; the animation brings them there.
    static void Deal(List<Cell> cells, List<CandyObject> pieces, Dictionary<CandyObject, Vector3> positions, int changeColors)
    {
        // All squares are emptied before the first is filled. Clearing them one by one in the loop
        // below would strike pieces that had just been dealt to a later square.
        foreach (var cell in cells) cell.candy?.ClearCell();
        for (int k = 0; k < cells.Count; k++)
        {
            if (MayChange(pieces[k], changeColors) && Replace(cells[k], pieces[k], positions) is { } other) pieces[k] = other;
            // Replace has removed the old piece's entry, so this adds one for the newcomer; for a
            // piece that was kept it renews the entry.
            positions[pieces[k]] = pieces[k].Owner.LocalPosition;
            pieces[k].ForgetWay();
            pieces[k].SetCell(cells[k], null, CandyObject.MovementKind.Ignore);
        }
    }

    /// <summary>
    /// Below 10 nothing changes, from 10 to 19 only pieces that allow it by ReplaceOnShuffle, and
    /// from 20 on others too. The draw is compared with 40 at 10, 60 at 20 and 100 at 40. Pieces
    /// that are targets or changelings are left alone throughout.
    /// </summary>
    static bool MayChange(CandyObject piece, int changeColors) =>
        changeColors >= ChangesBegin && !Board.IsCandyInTarget(piece) && (changeColors >= ChangesForAll || piece.ReplaceOnShuffle())
        && Board.RandomRange(0, 100) < changeColors * 2 + 20 && !Board.IsChangeling(piece);

    static NormalCandy? Replace(Cell cell, CandyObject piece, Dictionary<CandyObject, Vector3> positions)
    {
        positions.Remove(piece);
        // Read before the piece is killed, so that the new one starts from the same spot and the
        // animation has no jump.
        var place = piece.Owner.LocalPosition;
        piece.KillSilent(stopRoutines: true, effect: false);
        return cell.AddNormalCandy(null, place, null, CandyObject.MovementKind.Ignore);
    }

    /// <summary>
    /// Goes through all squares in view even after a swap is found, because it also marks the
    /// movable pieces and their movable neighbours as ready. CanCombo is asked to check that mark,
    /// and freshly dealt pieces might not have it yet.
    /// </summary>
    static bool FindSwap()
    {
        bool isFound = false;
        foreach (var cell in Board.visibleCells)
        {
            if (cell.candy is not { } piece || !piece.CanMove()) continue;
            piece.Ready = true;
            foreach (var side in GameLogic.Neighbours4)
            {
                if (cell.GetNeighbour(side.x, side.y) is not { } neighbour || !neighbour.CanMove()) continue;
                neighbour.Ready = true;
                isFound |= Board.CanCombo(piece, neighbour, checkReady: true);
            }
        }
        return isFound;
    }
}
