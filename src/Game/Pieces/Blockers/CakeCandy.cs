/*
 * Runs a cake that is one object entered in four cells. ManualStart enters it in the three further
 * cells, shows the first stage and raises the count of cakes. Hits from neighbours, Knock and
 * BurnPrivate all end in OnNeighbourKilled, which takes one life for each new combo and swaps the
 * stage, or frees the further cells and kills the cake. KillSilent lowers the count again.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Two by two squares that take eight hits. Its own square is the upper left one.</summary>
public sealed class CakeCandy : Obstacle
{
    public const int MaxLives = 8;
    const float DeathTime = 2;

    /// <summary>Its stages are whole children, not only their pictures.</summary>
    public bool animated;
    [NotStored] public int lives;
    [NotStored] public List<int> combos = [];

    public override void ManualStart(Cell cell)
    {
        base.ManualStart(cell);
        // SetPart reads Cell, so the cake needs its own cell before this call.
        SetSecondaryCells(this);
        if (!animated)
            for (int stage = 0; stage < Owner.Children.Count; stage++) ShowStage(stage, stage == 0);
        lives = MaxLives;
        Logic.TotalNoOfCakes++;
    }

    /// <summary>The squares right, below right and below.</summary>
    public void SetSecondaryCells(CandyObject? candy)
    {
        SetPart(1, 0, candy);
        SetPart(1, 1, candy);
        SetPart(0, 1, candy);
    }

    void SetPart(int dx, int dy, CandyObject? candy)
    {
        // A position without a cell is skipped.
        if (Logic.GetCell(Cell!.column + dx, Cell.row + dy) is { } part) part.candy = candy;
    }

    /// <summary>The stages stand in the middle of the four squares.</summary>
    SceneObject Middle => Owner.Children is [var stage, ..] ? stage : Owner;

    void ShowStage(int stage, bool on)
    {
        var child = Owner.Children[stage];
        if (animated) child.Active = on;
        else if (child.Get<Renderer>() is { } picture) picture.Enabled = on;
    }

    public override ItemKind GetKind() => ItemKind.Cake;
    public override int GetEstimatedScore() => 1000;
    /// <summary>
    /// Falls as the cake is hurt, because each life left adds cakeCandyHurt.
    /// </summary>
    public override int GetScore() => ScoresSetup.cakeCandyKill + lives * ScoresSetup.cakeCandyHurt;
    public override bool SuitableForMovingJelly() => false;
    public override bool CanPassWater() => true;

    public override void OnNeighbourKilled(int comboId)
    {
        if (killed) return;
        SoundUtils.PlaySound(SoundFxManager.instance?.GetCakeDestroySound(The.levelCampaign));
        // One combo can strike beside several of the four squares, but takes only one life. The
        // sound above plays even for such a repeat.
        if (combos.Contains(comboId)) return;
        combos.Add(comboId);
        if (--lives < 1)
        {
            // Empties the three further cells, which would otherwise go on pointing to a dead
            // cake.
            SetSecondaryCells(null);
            CandyKill(forced: true, stopRoutines: false, effect: true, comboId, killNeighbours: true, killJelly: true);
            Logic.AddScoreNoMult(ScoresSetup.cakeCandyKill, Middle, ColorKind.None, useInStreak: true);
        }
        else
        {
            // The first hit leaves 7 lives, so stage 0 goes and stage 1 comes; at 1 life stage 6
            // gives way to stage 7. Owner therefore needs a child for each of the MaxLives stages.
            ShowStage(MaxLives - 1 - lives, false);
            ShowStage(MaxLives - lives, true);
            TriggerAnimation("Hurt");
            Logic.AddScoreNoMult(ScoresSetup.cakeCandyHurt, Middle, ColorKind.None, useInStreak: true);
        }
    }

    public override void Knock(int comboId)
    {
        // With one life left, the hit that follows is the deadly one, however whole the cake was.
        lives = 1;
        OnNeighbourKilled(comboId);
    }

    /// <summary>A special's hit; the next one counts again.</summary>
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        OnNeighbourKilled(comboId);
        activatedThis = false;
        yield break;
    }

    public override void KillSilent(bool stopRoutines, bool effect)
    {
        // Counts down only if the cake was not yet killed, so a repeated call does not lower the
        // count twice.
        if (!killed) Logic.TotalNoOfCakes--;
        base.KillSilent(stopRoutines, effect);
    }

    /// <summary>Holds neither the board nor the falls.</summary>
    public override void KillEffect()
    {
        StopAnimating();
        if (killEffectPlayed) return;
        killEffectPlayed = true;
        if (Get<Animator>() is { } animator) animator.SetTrigger("Destroy");
        else ValueTween.ScaleTo(Owner, Vector3.Zero, DeathTime);
        // Waits as long as the shrinking takes, so the picture is not removed halfway.
        CallLater(RemoveSpriteRenderer, DeathTime);
        CandyEffect.Show(GamePrefabs.instance?.cakeParticles, Middle.Position);
    }
}
