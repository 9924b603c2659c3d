using System.Collections;

namespace Mirelglow;

/// <summary>Crawls from square to square after each move and holds the piece above it.</summary>
public sealed class MovingJelly : CellContent
{
    const float Speed = 7.5f;
    const float DeathTime = 0.1f;

    public TextLabel? text;
    /// <summary>Moves left; 0 or less means no end.</summary>
    [NotStored] public int leftLives;
    [NotStored] public Animator? anim;
    [NotStored] public bool killed;

    public override void ManualStart(Cell cell1)
    {
        base.ManualStart(cell1);
        Logic.TotalNoOfMovingJellies++;
        leftLives = cell1.cellConfig.lives;
        UpdateLivesText();
    }

    public void UpdateLivesText()
    {
        if (text == null) return;
        if (leftLives < 1) text.Disable();
        else text.SetText(leftLives);
    }

    public override void OnCandyKilled() => ClearContent();
    public override bool CanMove() => false;
    public override void OnNeighbourKilled(int comboId) { }
    public override void ClearContent() => Kill();
    public override int GetEstimatedScore() => 500;
    public override int GetNeighbourEstimatedScore() => 0;
    public override CellKind GetCellKind() => CellKind.MovingJelly;

    /// <summary>One step of all of them, each into a neighbouring square that none has left or taken in this step.</summary>
    public static void CheckMovingJelly()
    {
        var dirtyCells = new HashSet<Cell>();
        foreach (var jelly in Stage.FindAll<MovingJelly>())
        {
            if (jelly.killed || jelly.cell is not { cage: false } || !jelly.CheckLives()) continue;
            var targets = jelly.Targets(dirtyCells, plainOnly: true);
            if (targets.Count == 0) targets = jelly.Targets(dirtyCells, plainOnly: false);
            if (targets.Count == 0) continue;
            var target = targets[Logic.RandomRange(0, targets.Count)];
            SoundCandyManager.instance?.PlayOnChange(ItemKind.MovingJelly, ColorKind.None);
            dirtyCells.Add(jelly.cell);
            jelly.Move(target.Cell!);
        }
    }

    List<CandyObject> Targets(HashSet<Cell> dirtyCells, bool plainOnly)
    {
        var targets = new List<CandyObject>();
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (cell!.GetNeighbour(x, y) is { } candy && (candy is NormalCandy || !plainOnly) && CanSpreadTo(candy)
                && !dirtyCells.Contains(candy.Cell!) && !targets.Contains(candy))
                targets.Add(candy);
        return targets;
    }

    /// <summary>A piece that a match has already taken would die without hitting whoever comes late, and leave an empty square under it.</summary>
    public static bool CanSpreadTo(CandyObject? candy) =>
        candy is { willBeKilled: false, ignoreCellOnKilled: false } && candy.CanMove() && candy.SuitableForMovingJelly()
            && candy.Cell is { IsInView: true, cage: false, HasMovingJelly: false };

    /// <summary>A jelly whose moves have run out dies without another.</summary>
    public bool CheckLives()
    {
        if (leftLives <= 0) return true;
        leftLives--;
        UpdateLivesText();
        if (leftLives != 0) return true;
        Kill();
        return false;
    }

    public void Move(Cell cell1)
    {
        cell!.movingJelly = null;
        cell1.movingJelly = this;
        cell = cell1;
        StartRoutine(Crawl(cell1));
        SoundUtils.PlaySound(SoundFxManager.instance?.GetMovingJellyMoveSound(The.levelCampaign));
        if (InChildren<Animator>() is { } animator && Utils.HasParameter(animator, "MoveJelly")) animator.SetTrigger("MoveJelly");
    }

    IEnumerator Crawl(Cell target)
    {
        var way = target.localPosition - Owner.LocalPosition;
        float length = way.Length(), travelled = 0;
        way /= length;
        while ((travelled += Speed * (float)Clock.ScaledDelta) < length)
        {
            Owner.LocalPosition += way * (Speed * (float)Clock.ScaledDelta);
            yield return null;
        }
        Owner.LocalPosition = target.localPosition;
    }

    public override void Kill()
    {
        if (killed) return;
        if (SoundCandyManager.instance?.PlayOnKill(ItemKind.MovingJelly, ColorKind.None) != true)
            SoundUtils.PlaySound(SoundFxManager.instance?.GetMovingJellyDestroySound(The.levelCampaign));
        Logic.AddScoreNoMult(ScoresSetup.movingJellyKill, Owner, ColorKind.None, useInStreak: false);
        anim = InChildren<Animator>();
        if (anim != null) anim.SetTrigger("Destroy");
        The.gameEventManager.Fire(new GameEventCandyDestroyed(ColorKind.None, ItemKind.MovingJelly));
        KillSilent();
        CandyEffect.Show(GamePrefabs.instance?.movingJellyParticles, Owner.Position);
    }

    public void KillSilent()
    {
        if (cell != null) cell.movingJelly = null;
        if (anim == null) Destroy(Owner);
        else Destroy(Owner, anim.FindClip("MovingJellyDestroy")?.Length ?? DeathTime);
        if (killed) return;
        killed = true;
        Logic.TotalNoOfMovingJellies--;
    }
}
