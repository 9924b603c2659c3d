using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The Guild's tally at the map's edge: a spark for every beacon. It is there from the start of the main quest on.</summary>
public sealed class MainQuestWorldmapProgress : Component
{
    const int AllSparks = 10;
    const float SlideSeconds = 0.3f, SecondsToToken = 0.5f, SecondsToFill = 0.1f, FillSeconds = 1,
        SecondsToPlacement = 1.5f, PlacementSeconds = 1;
    static readonly Vector3 hiddenPlace = new(0, -250, 0);

    public ProgressBar? progress;
    public required Panel panel;

    /// <summary>Such as "4/10".</summary>
    public LabelWidget? count;

    /// <summary>Swells and sparkles with each new spark.</summary>
    public SceneObject? token;
    public ParticleEffect? burst;
    public AudioClip? increaseSound;

    /// <summary>It has slid out of sight; a new spark waits for it.</summary>
    [NotStored] public bool hidden;

    public static MainQuestWorldmapProgress? instance => Current<MainQuestWorldmapProgress>.Value;

    public static bool HasStarted => The.progress != null && !The.questManager.IsNotStartedQuest(EQuestType.MirelMagicRealmMain);

    static int Sparks => CitybuilderInterface.GetCollectibleCount(CollectibleKind.MagicRealmToken);

    protected override void OnAttached() => Current<MainQuestWorldmapProgress>.Value = this;

    protected override void OnSceneStart()
    {
        Sync();
        panel.Owner.Active = HasStarted;
    }

    public float GetCurrentProgress() => Sparks / (float)AllSparks;

    public void Sync()
    {
        if (progress == null) Log.Error("Possible NULLReference progress was null!!!", this);
        else progress.Value = GetCurrentProgress();
        ShowCount();
    }

    void ShowCount() => count?.Text = $"{Sparks}/{AllSparks}";

    /// <summary>Gives a spark, and shows it.</summary>
    public void Increase() => StartRoutine(IncreaseRoutine());

    IEnumerator IncreaseRoutine()
    {
        yield return Wait.For(SecondsToToken);
        CitybuilderInterface.AddCollectible(CollectibleKind.MagicRealmToken, 1);
        yield return Wait.For(SecondsToFill);
        while (hidden) yield return null;
        if (progress == null) yield break;
        TweenSliderValue.Begin(progress.Owner, FillSeconds, GetCurrentProgress()).Method = EaseMethod.EaseInOut;
        Celebrate();
        ShowCount();
    }

    void Celebrate()
    {
        if (token != null) ValueTween.PunchScale(token, Vector3.One / 2, FillSeconds);
        burst?.Play();
        SoundUtils.PlaySound(increaseSound);
    }

    public void Hide() => Slide(hiddenPlace, () => hidden = true);

    /// <summary>Does nothing before the main quest, and tells nobody.</summary>
    public void Show(Action? onFinish)
    {
        if (HasStarted) Slide(Vector3.Zero, () => Arrive(onFinish));
    }

    void Slide(Vector3 place, Action then) => TweenPosition.Begin(panel.Owner, SlideSeconds, place).OnFinished.SetOnce(then);

    /// <summary>Its first entrance.</summary>
    public void StartAnimatePlacement(Action? onFinish) => StartRoutine(PlacementRoutine(onFinish));

    IEnumerator PlacementRoutine(Action? onFinish)
    {
        Sync();
        (panel.Alpha, panel.Owner.Active) = (0, true);
        yield return Wait.For(SecondsToPlacement);
        Celebrate();
        TweenAlpha.Begin(panel.Owner, PlacementSeconds, 1).OnFinished.SetOnce(() => Arrive(onFinish));
    }

    void Arrive(Action? onFinish)
    {
        hidden = false;
        onFinish?.Invoke();
    }
}
