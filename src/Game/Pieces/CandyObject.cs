using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Whatever stands in a square's candy slot: candies, specials, blockers. It knows its square, whether it has settled, who
/// holds it, and how it dies; the rest are answers that each kind of piece gives in its own way.
/// </summary>
public abstract partial class CandyObject : Component
{
    /// <summary>How a piece gets to a new square.</summary>
    public enum MovementKind
    {
        /// <summary>It stands there at once.</summary>
        None = 0,
        /// <summary>Something else moves the object.</summary>
        Ignore = 1,
        Drop = 11,
        DropWithBounce = 12,
        Fly = 21,
        FlyNew = 22,
    }

    public delegate void CandyKilldelegate(CandyObject candy);

    /// <summary>Looks to choose from.</summary>
    public List<Sprite> sprites = [];
    public List<CampaignRelatedObject> campaignRelatedObjects = [];
    /// <summary>Dies by shrinking, without an animator.</summary>
    public bool useTweenScaleOnDestroy;
    /// <summary>Grey level of the piece while the player holds it.</summary>
    public float materialTint = 1;
    /// <summary>Seconds that a death keeps other runs from burning: chains burn one after another.</summary>
    public float delayBeforeDestory = 0.1f;
    /// <summary>Seconds in which nothing on the board begins to fall. The dead piece's object has to live longer.</summary>
    public float delayFallAfterKill = 0.2f;
    /// <summary>The way into its first square; none means a drop with a bounce.</summary>
    public MovementKind? customMovementKind;

    /// <summary>Of a piece of two by two squares the upper left one.</summary>
    [NotStored] public Cell? Cell;
    /// <summary>Somebody keeps the piece from going off for now.</summary>
    [NotStored] public bool activationDisabled;
    [NotStored] public SceneObject? selection;
    [NotStored] public Animator? internalAnimator;
    [NotStored] public Material? material;
    [NotStored] public Vector3 scaleInitial;
    /// <summary>It has settled in its square.</summary>
    [NotStored] public bool Ready;
    /// <summary>A piece goes off once.</summary>
    [NotStored] public bool activatedThis;
    /// <summary>A kill waits for the last hold.</summary>
    [NotStored] public bool needToKill;
    [NotStored] public SpriteRenderer? render;
    /// <summary>It still has to look whether it matches.</summary>
    [NotStored] public bool checkBurnScheduled;
    /// <summary>It has left the board.</summary>
    [NotStored] public bool killed;
    /// <summary>Squares per second.</summary>
    [NotStored] public float velocity;
    /// <summary>The last frame in which it moved at that speed.</summary>
    [NotStored] public int lastVecolityFrame;
    [NotStored] public Vector3 lastDirection;
    [NotStored] public bool killEffectPlayed, animateInProcess, readyInProgress;
    [NotStored] public bool willBeKilled;
    /// <summary>A cage took the match in its place.</summary>
    [NotStored] public bool survivesCombo;
    /// <summary>Square and neighbours have felt this death already.</summary>
    [NotStored] public bool ignoreCellOnKilled;
    [NotStored] public bool killNeighboursInFuture;
    [NotStored] public int height = 1, width = 1;
    [NotStored] public Changeling? changeling;
    [NotStored] public bool killWithoutDestroyAnimation;
    [NotStored] public bool dropping;

    /// <summary>Whether a swap with <paramref name="b"/> makes a move.</summary>
    public abstract bool CanCombo(CandyObject b, bool checkReady);

    /// <summary>What a swap is worth, for hints.</summary>
    public virtual int GetSwapEstimation(CandyObject b) => 0;

    /// <summary>What a swap sets off; false when nothing.</summary>
    public abstract bool ActivateOnSwapPrivate(CandyObject b);

    /// <summary>The piece goes off.</summary>
    public abstract IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId);

    /// <summary>Whether it matches where it stands.</summary>
    public abstract bool CanBurn();
    public abstract void CheckBurnPrivate(bool forced);
    public abstract ItemKind GetKind();
    public abstract ColorKind GetColor();
    public virtual bool CanExplode() => CanExplodeInternal() && !activationDisabled && !activatedThis;
    public virtual bool CanExplodeOnSpot() => CanExplodeOnSpotInternal() && !activationDisabled && !activatedThis;
    public virtual bool CanExplodeInternal() => false;
    public virtual bool CanExplodeOnSpotInternal() => false;

    /// <summary>Collects the piece where a goal wants it.</summary>
    public virtual bool CheckHarvest()
    {
        if (!Cell!.collector) return false;
        foreach (var target in Logic.winTargets)
        {
            if (target.winCondition != WinCondition.CollectTargetItems || !FitTarget(target.targetPieces, null)) continue;
            Harvest();
            return true;
        }
        return false;
    }

    public virtual void Kill(bool killNeighbours, int? comboId, bool killJelly) =>
        CandyKill(forced: false, stopRoutines: true, effect: true, comboId ?? Logic.GenerateComboId(), killNeighbours, killJelly);

    public virtual bool IsUnlockedAndReadyInProgress() => (Ready || readyInProgress) && !IsLocked();

    /// <summary>Whether its death reaches the cage or jelly of its square.</summary>
    public virtual bool AllowCellOnCandyKilled() => true;

    /// <summary>Leaves the board; its object follows a little later.</summary>
    public virtual void KillSilent(bool stopRoutines, bool effect) => LeaveBoard(stopRoutines, effect);

    /// <summary>The visible death, shown once.</summary>
    public virtual void KillEffect() => ShowDeath();
    public virtual bool SuitableForMovingJelly() => true;
    public virtual bool CanMoveInternal() => !killed && !needToKill;
    public virtual bool CanMoveUser() => CanMoveInternal() && Cell!.CanMoveUser();
    public virtual bool CanShuffle() => true;
    public virtual bool ReplaceOnShuffle() => false;

    /// <summary>What its death is worth, for hints.</summary>
    public virtual int GetEstimatedScore() => 1;
    public virtual int GetScore() => 0;
    public virtual void SetDoubleScore(bool doubleScore) { }
    public virtual void OnNeighbourKilled(int comboId) { }
    public virtual bool Fit(ItemCount target) => FitAs(GetKind(), target);
    public virtual bool FitOnStart(ItemCount target) => Fit(target);

    /// <summary>Once after each of the player's moves.</summary>
    public virtual void AfterMove() { }
    public virtual bool CanFit(ItemCount target) => Fit(target);
    public virtual bool CanBeKilledByMega() => true;
    public virtual void OnWaterFlood() { }
    public abstract bool CanPassWater();

    /// <summary>For a line candy its direction too.</summary>
    public virtual ItemKind GetPreciseKind() => GetKind();

    /// <summary>Puts the new piece on its square, to which it may first have to fall.</summary>
    public virtual void ManualStart(Cell cell)
    {
        // Touches belong to the squares.
        if (Get<SceneCollider>() is { } collider) Destroy(collider);
        if (campaignRelatedObjects.Count > 0) CampaignRelatedObject.SetActiveObject(campaignRelatedObjects, The.levelCampaign);
        CandyHelper.GetCandyDimensions(GetKind(), out width, out height);
        render = InChildren<SpriteRenderer>();
        if (!useTweenScaleOnDestroy) internalAnimator = InChildren<Animator>();
        // The last look of a longer list is never drawn.
        if (sprites.Count > 0 && render != null) render.Sprite = sprites[Rng.Effects.Range(0, Math.Max(sprites.Count - 1, 1))];
        scaleInitial = Owner.LocalScale;
        SetCellRaw(cell);
        var movement = customMovementKind ?? MovementKind.DropWithBounce;
        if (movement is MovementKind.Drop or MovementKind.DropWithBounce && Owner.LocalPosition != cell.localPosition)
        {
            JoinColumn(cell);
            StartRoutine(Emerge(cell));
        }
        NormalizePosition(null, movement);
        Name = $"{cell} {EnumText.Name(GetKind())} {EnumText.Name(GetColor())} {Shared.NameIndex++}";
        Logic.OnCreateCandy(this);
    }

    protected override void OnFrame()
    {
        if (killed || needToKill || Cell == null) return;
        if (animateInProcess) Pulse();
        // As soon as the piece itself rests: no run waits for the rest of the board.
        if (checkBurnScheduled && Ready && !IsLocked() && !Logic.shuffling && Logic.IsUnlocked() && !CanFallDown())
        {
            checkBurnScheduled = false;
            if (!CheckHarvest()) CheckBurnPrivate(forced: false);
        }
        if (killed || Cell == null || ReferenceEquals(Cell.candy, this)) return;
        Log.Error("Unknown candy " + this, this);
        Vanish();
    }

    /// <summary>Rows grow downwards: (0, 1) is the piece below.</summary>
    public CandyObject? GetNeighbour(int dx, int dy) => Cell == null ? null : Logic.GetCandy(Cell.column + dx, Cell.row + dy);

    public bool CanMove() => CanMoveInternal() && Cell!.CanMove();
    public bool WillBeKilled() => willBeKilled;

    public bool FitAs(ItemKind thisKind, ItemCount target) =>
        (thisKind == target.ItemKind || (target.ItemKind == ItemKind.AnyChangeling && Logic.IsChangeling(this)))
        && (target.Color == ColorKind.None || target.Color == GetColor());

    /// <summary>Hands the first entry that the piece fits to <paramref name="func"/>.</summary>
    public bool FitTarget(List<ItemCount> target, Action<ItemCount>? func)
    {
        foreach (var item in target)
        {
            if (!Fit(item)) continue;
            func?.Invoke(item);
            return true;
        }
        return false;
    }

    public bool ActivateOnSwap(CandyObject b) => ActivateOnSwapPrivate(b);

    GameLogic? logic;

    /// <summary>The board that the piece stands on.</summary>
    protected GameLogic Logic => logic ??= The.gameLogic ?? throw new InvalidOperationException($"{this} has no board.");

    static PiecesOfRun Shared => Host.Current.State<PiecesOfRun>();

    sealed class PiecesOfRun
    {
        public int NameIndex;
        public CandyKilldelegate? Killed;
    }
}
