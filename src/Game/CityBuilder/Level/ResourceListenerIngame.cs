namespace Mirelglow;

public enum SpecialRewardKind { Gold = 0, Blueprint = 1 }

/// <summary>Counts what the destroyed candies of one colour have given, or shows what a level's first three wins pay besides.</summary>
public sealed class ResourceListenerIngame : Component
{
    const float HalfWidth = 360, Swing = -1.5f;

    static readonly string[] goldByWin = ["+2", "+6", "+12"];

    /// <summary><see cref="ColorKind.Special"/> for the reward.</summary>
    public ColorKind kind;
    public SpecialRewardKind rewardKind;
    public LabelWidget? countLabel;
    public SpriteWidget? icon;
    public bool showWithPlus;
    /// <summary>There a replay's count is cut to its share.</summary>
    public bool winPopup;
    /// <summary>Where it flies after each count.</summary>
    public SceneObject? flyTargetPanel1;

    /// <summary>The count that was shown last.</summary>
    [NotStored] public int startCount;
    [NotStored] public float modifier = ReplayShare.None;

    int shownCount = -1;

    protected override void OnSceneStart()
    {
        if (kind == ColorKind.Special || The.levelAbstract is LevelConfig level && level.ContainsColour(kind)) return;
        Owner.Active = false;
        Owner.Parent?.Get<Arranger>()?.Reposition();
    }

    public void Sync(bool allowGhostAnimation)
    {
        if (kind == ColorKind.Special) ShowReward();
        else ShowCount(allowGhostAnimation);
    }

    void ShowReward()
    {
        int wins = ProgressLogic.GetTimesCompleted(The.levelAbstract?.levelParameters);
        if (wins < 1 || wins > goldByWin.Length) Owner.Active = false;
        else countLabel?.Text = rewardKind == SpecialRewardKind.Gold ? goldByWin[wins - 1] : "+1";
    }

    void ShowCount(bool allowGhostAnimation)
    {
        int count = Gathered ?? (winPopup ? ReplayCount() : Destroyed);
        if (count != shownCount) countLabel?.Text = showWithPlus ? $"+ {count}" : $"{count}";
        if (allowGhostAnimation && count > startCount) UIUtils.AnimateGhost(icon?.Owner ?? Owner);
        shownCount = startCount = count;
        if (flyTargetPanel1 != null) FlyTo(flyTargetPanel1);
    }

    int Destroyed => The.gameLogic?.collectedColorStats.GetValueOrDefault(kind) ?? 0;

    // Less than was destroyed, since striped and wrapped candies yield nothing. None where the level gives no such element.
    int? Gathered =>
        RawResource.All.FirstOrDefault(raw => raw.Color == kind) is { Kind: var element }
        && The.gameLogic is { } board && The.level?.ContainsCollectible(element) == true
            ? CitybuilderInterface.GetCollectibleCount(element) - board.GetCollectiblesOld(element)
            : null;

    int ReplayCount()
    {
        if (The.config.HasFlag(Flag.Mirelglow) && The.levelAbstract?.levelParameters is { } level) modifier = ReplayShare.Of(level.campaign);
        return ReplayShare.Apply(modifier, Destroyed);
    }

    void FlyTo(SceneObject target)
    {
        var flight = TweenRoundedFly.Begin(Owner, 0.5f + Rng.Effects.Range(-0.1f, 0.2f), target.Position, absolute: true);
        flight.from = Owner.Position;
        flight.Delay = Rng.Effects.Range(0, 0.05f);
        flight.side = Owner.LocalPosition.X / HalfWidth * Swing;
        flight.OnFinished.SetOnce(() => UIUtils.AnimateGhost(target));
    }
}
