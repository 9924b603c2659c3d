using System.Collections;

namespace Mirelglow;

/// <summary>Explodes when its moves run out, unless a match comes first.</summary>
public sealed class BombCandy : BombAbstractCandy
{
    public TextLabel? text;
    /// <summary>Moves until it explodes.</summary>
    [NotStored] public int leftLives;
    [NotStored] public bool defused;

    public override void ManualStart(Cell cell, ColorKind color)
    {
        base.ManualStart(cell, color);
        leftLives = cell.cellConfig.lives;
        if (leftLives == 0) leftLives = The.level!.defaultBombLife;
        UpdateLivesText();
    }

    public void UpdateLivesText()
    {
        if (text == null) return;
        if (leftLives < 1) text.Owner.Active = false;
        else text.SetText(leftLives);
    }

    public override ItemKind GetKind() => defused ? ItemKind.BombDefused : ItemKind.Bomb;
    public override bool CanExplodeInternal() => true;
    public override bool CanFit(ItemCount target) => target.ItemKind is ItemKind.Bomb or ItemKind.BombDefused && FitsColour(target);

    public override bool FitOnStart(ItemCount target) =>
        (target.ItemKind == GetKind() || target.ItemKind == ItemKind.BombDefused) && FitsColour(target);

    bool FitsColour(ItemCount target) => target.Color == ColorKind.None || target.Color == Color;

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        defused = true;
        return base.BurnPrivate(scores, lineBurn, comboId);
    }

    public override void AfterMove()
    {
        base.AfterMove();
        leftLives--;
        UpdateLivesText();
        if (leftLives < 1) Explode();
    }

    public void Explode()
    {
        int comboId = Logic.GenerateComboId();
        foreach (var (x, y) in GameLogic.Neighbours8)
            if (GetNeighbour(x, y) is { Cell.IsVisible: true } victim) victim.BurnCoroutine(scores: true, lineBurn: false, comboId);
        CandyKill(forced: false, stopRoutines: true, effect: true, comboId, killNeighbours: true, killJelly: true);
        Logic.AddScoreNoMult(ScoresSetup.bombStateDefused, Owner, GetColor(), useInStreak: true);
    }
}
