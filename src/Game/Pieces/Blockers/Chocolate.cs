/*
 * Keeps the living chocolate in a list that ManualStart joins and KillSilent leaves. EatNeighnour
 * gathers the pieces that can spread, draws one and then a victim for it, and Eat puts new
 * chocolate into the victim's cell. A death beside an uncaged chocolate starts BurnPrivate, which
 * scores, plays the effect, waits and then kills. KillSilent also sets anyChocolateKilled, which
 * records that some died.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>Dies beside any death, and eats a candy after every move in which none of it died.</summary>
public class Chocolate : Obstacle
{
    const int Crumbs = 30;

    /// <summary>What a chocolate could eat.</summary>
    public sealed record VictimInfo(Chocolate Chocolate, List<CandyObject> Victims);

    /// <summary>
    /// Held as state of the current host and not in a static field, so each host has its own list.
    /// </summary>
    sealed class Living
    {
        public readonly List<Chocolate> Instances = [];
    }

    /// <summary>Live ones, generators too, in the order they came.</summary>
    public static List<Chocolate> Instances => Host.Current.State<Living>().Instances;

    public override void ManualStart(Cell cell)
    {
        Instances.Add(this);
        base.ManualStart(cell);
        SoundUtils.PlaySound(SoundFxManager.instance?.GetChocolateCreateSound(The.levelCampaign));
    }

    public override ItemKind GetKind() => ItemKind.Chocolate;
    /// <summary>
    /// Drops by 10 with each row: 1000 in row 0, 950 in row 5.
    /// </summary>
    public override int GetEstimatedScore() => 1000 - 10 * Cell!.row;

    /// <summary>All the chocolate grows by one, into a plain candy if there is one.</summary>
    public static void EatNeighnour()
    {
        var all = new List<VictimInfo>();
        // CanSpread has to come first: it turns away a chocolate without a cell, which the search
        // for neighbours would dereference.
        foreach (var chocolate in Instances)
            if (chocolate.CanSpread() && chocolate.EatableNeighbours is { Count: > 0 } victims) all.Add(new(chocolate, victims));
        if (all.Count == 0) return;
        var preferred = new List<VictimInfo>();
        // Compares the exact type, so a class derived from NormalCandy does not count as plain.
        foreach (var (chocolate, victims) in all)
            if (victims.FindAll(victim => victim.GetType() == typeof(NormalCandy)) is { Count: > 0 } plain)
                preferred.Add(new(chocolate, plain));
        // If any chocolate has a plain neighbour, those without one drop out, and so do the other
        // victims of those that stay.
        if (preferred.Count > 0) all = preferred;
        var board = The.gameLogic!;
        // Draws the chocolate before the victim, so the number of victims does not raise a
        // chocolate's chance. Of two with 1 and 3 victims each is drawn half the time, and each of
        // the three victims a sixth.
        var (eater, food) = all[board.RandomRange(0, all.Count)];
        eater.Eat(food[board.RandomRange(0, food.Count)]);
    }

    public List<CandyObject> EatableNeighbours => GetEatableNeighbours();

    public List<CandyObject> GetEatableNeighbours()
    {
        var neighbours = new List<CandyObject>();
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (Cell!.GetNeighbour(x, y) is { } neighbour && CanEat(neighbour)) neighbours.Add(neighbour);
        return neighbours;
    }

    public static bool CanEat(CandyObject? n) => n is not (null or Chocolate or HarvestCandy) && n.CanMove() && n.Cell!.IsInView;

    public bool CanSpread()
    {
        // Either error falls through to the false below, so a broken entry is logged and does not
        // spread.
        if (IsDestroyed) Log.Error("Already terminated this");
        else if (Cell == null) Log.Error("No cell found!", this);
        else return !Cell.cage && Cell.IsVisible;
        return false;
    }

    /// <summary>New chocolate flies from here over the victim, which shrinks away below it.</summary>
    public void Eat(CandyObject victim)
    {
        // If no chocolate could be added to the cell, the victim stays uneaten.
        var cell = victim.Cell!;
        if (cell.AddChocolate((int)victim.GetColor()) is not { } grown) return;
        grown.Owner.LocalPosition = Owner.LocalPosition;
        // Matches are held from here on; Dispose is handed over as the callback that lets them go
        // again.
        grown.SetCell(cell, Logic.Matches.Hold(Logic).Dispose, MovementKind.Fly);
        victim.KillWithoutAnimation();
        // A wrapped candy would only arm itself.
        if (victim is WrappedCandy)
            victim.CandyKill(forced: false, stopRoutines: true, effect: true, Logic.GenerateComboId(),
                killNeighbours: false, killJelly: false);
        else victim.Kill(killNeighbours: false, comboId: null, killJelly: false);
    }

    /// <summary>Crumbs in the colour of the eaten candy.</summary>
    public void SpawnColor(int color)
    {
        if (Owner.Child("spawn_particles")?.Get<ParticleEffect>() is not { } crumbs) return;
        crumbs.StartColor = crumbs.StartColor2 = CandyColors.Of((ColorKind)color);
        crumbs.Emit(Crumbs);
    }

    public override void OnNeighbourKilled(int comboId)
    {
        // A cage, or having no cell, keeps the chocolate from dying with its neighbour.
        if (Cell is { cage: false }) BurnCoroutine(scores: true, lineBurn: false, comboId);
    }

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        using var held = Lock();
        AddScores();
        KillEffect();
        yield return Wait.For(delayBeforeDestory);
        // Unlocks before Kill and not only when the routine ends. The using disposes the lock once
        // more afterwards, so a second Dispose must do no harm.
        held.Dispose();
        Kill(killNeighbours: false, comboId, killJelly: false);
    }

    public virtual void AddScores() => Logic.AddScoreNoMult(ScoresSetup.chocolateKill, Owner, ColorKind.None, useInStreak: false);

    /// <summary>
    /// Passes false whatever the caller asked for in killJelly.
    /// </summary>
    public override void Kill(bool killNeighbours, int? comboId, bool killJelly) => base.Kill(killNeighbours, comboId, killJelly: false);

    public override void KillSilent(bool stopRoutines, bool effect)
    {
        // Must happen on every death, or EatNeighnour would go on asking a dead piece to spread.
        Instances.Remove(this);
        Logic.anyChocolateKilled = true;
        base.KillSilent(stopRoutines, effect);
    }

    public override void KillEffect()
    {
        // Sound and particles are skipped if the effect has already played; the base method is
        // called either way.
        if (!killEffectPlayed)
        {
            SoundUtils.PlaySound(SoundFxManager.instance?.GetChocolateDestroySound(The.levelCampaign));
            CandyEffect.Show(GamePrefabs.instance?.chocolateParticles, Owner.Position);
        }
        base.KillEffect();
    }
}
