/*
 * Gives the mega candy's fixed answers to the board's questions and turns a swap into one of its
 * burn routines. ManualStart places it and keeps it locked for a moment. On a swap,
 * ActivateOnSwapPrivate picks the routine by the partner's type and starts it under one combo
 * number; that routine ends with the mega's death.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>Takes a colour off the board, or everything, one arc after another.</summary>
public partial class MegaCandy : CandyObject
{
    const float BirthTime = 0.1f;

    public void ManualStart(Cell cell, bool silent)
    {
        ManualStart(cell);
        if (!silent) ShowBirth(GamePrefabs.instance?.megaCandyCreation, SoundFxManager.instance?.spawnMega);
        StartRoutine(BirthRoutine());
    }

    IEnumerator BirthRoutine()
    {
        using var held = LockThis();
        yield return Wait.For(BirthTime);
    }

    public override ItemKind GetKind() => ItemKind.Mega;
    public override ColorKind GetColor() => ColorKind.None;

    /// <summary>A colourless partner lets the board choose.</summary>
    public ColorKind GetColor(ColorKind color) => color != ColorKind.None ? color : Logic.GetRandomColorFromField();
    public override bool CanBurn() => false;
    public override void CheckBurnPrivate(bool forced) { }
    public override bool CanExplodeInternal() => true;
    public override int GetEstimatedScore() => 150;
    public override int GetScore() => ScoresSetup.universalCandyActivate;
    /// <summary>
    /// BurnMega asks this, so its sweep passes over other megas.
    /// </summary>
    public override bool CanBeKilledByMega() => false;
    public override bool CanPassWater() => true;

    /// <summary>
    /// Each type here has its own arm in ActivateOnSwapPrivate; one added only here would get the
    /// explosion but no burn.
    /// </summary>
    public override bool CanCombo(CandyObject b, bool checkReady) =>
        b is NormalCandy or MegaCandy or WrappedCandy or LineCandy or JokerCandy;

    public override bool ActivateOnSwapPrivate(CandyObject b)
    {
        int comboId = Logic.GenerateComboId();
        var work = b switch
        {
            NormalCandy normal => BurnNormal(normal.Color, comboId),
            JokerCandy or MegaCandy => BurnMega(b, comboId),
            LineCandy line => BurnLine(line.Color, line, comboId),
            WrappedCandy wrapped => BurnWrapped(wrapped.Color, wrapped.Cell!, comboId),
            _ => null,                                                 // a countdown bomb, say, whose run made the swap possible
        };
        ShowExplosion();
        if (work == null) return true;
        Whirl();
        StartRoutine(work);
        return true;
    }
}
