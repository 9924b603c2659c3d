using System.Numerics;

namespace Mirelglow;

/// <summary>The running score, the way to the third star, and a celebration for each star the moment it is reached.</summary>
public partial class ScorePanel : Component
{
    public delegate void ScoreChange(int score);

    const float CountSeconds = 0.5f, BarSeconds = 0.3f;

    sealed class Shown
    {
        public ScoreChange? Changed;
        public readonly bool[] AlreadyPassive = new bool[3];
    }

    static Shown Shared => Host.Current.State<Shown>();

    public LabelWidget? score;
    /// <summary>The score of the next star.</summary>
    public LabelWidget? scoreUntilNextStar;
    public SpriteWidget? star1, star2, star3;
    /// <summary>More pictures and objects for each star; they light up with it.</summary>
    public List<SpriteWidget> additionalStar1 = [], additionalStar2 = [], additionalStar3 = [];
    public List<SceneObject> additionalGo1 = [], additionalGo2 = [], additionalGo3 = [];
    public bool ghostAdditionalSprites, ghostAdditionalGO;
    [SpriteRef] public string additionalActiveSpriteName = "topStarActive";
    /// <summary>What each star costs.</summary>
    public LabelWidget? star1Label, star2Label, star3Label;
    public bool showOnlyNextLabel = true;
    /// <summary>The stars differ on levels that were won before.</summary>
    public bool customStars;

    /// <summary>Where the stars stand along the bar.</summary>
    public bool setStarsPositions = true;
    public Vector2 starsAreaSize = new(500, 50), starsOffset;
    public AnimationCurve starsCurve = AnimationCurve.Linear(0, 0, 1, 1);
    /// <summary>For whoever sets up the scene.</summary>
    public float starsTestShift;
    public RadialTransformPosition? radialStarPosition;

    /// <summary>The bar: moved by its value, its width or its filling.</summary>
    public ProgressBar? progressBarReal;
    public SpriteWidget? progressBar, progressBarFilled;
    /// <summary>The part of the bar that the third star fills.</summary>
    public float FinishKoef = 1;
    public int maxWidth = 450, GlowWidth, StartWidth;
    /// <summary>Squares the way: slow at first, fast at the end.</summary>
    public bool steeperCurve;

    /// <summary>Celebrates with pictures instead of words.</summary>
    public bool useAmazingSpritesInsteadOfText;
    public SceneObject? amazingTextureStar1, amazingTextureStar2, amazingTextureStar3;

    /// <summary>The panel created last.</summary>
    public static ScorePanel? instance => Current<ScorePanel>.Value;
    /// <summary>Tells the score at every refresh.</summary>
    public static event ScoreChange? scoreChange { add => Shared.Changed += value; remove => Shared.Changed -= value; }

    protected override void OnCreated()
    {
        starsTestShift = 0;
        Array.Clear(Shared.AlreadyPassive);
        Current<ScorePanel>.Value = this;
    }

    public void OnLocalize() => Sync();

    public void Sync()
    {
        if (The.levelAbstract is not { } level || The.gameLogicAbstract is not { } board) return;
        int reached = board.score;
        var (first, second, third) = Thresholds(level);
        SyncScoreLabels(reached);
        SetScore(score, reached, "");
        Shared.Changed?.Invoke(reached);
        SetStarsActive(level, reached, animated: true);
        float part = FinishKoef * Bent(reached / (float)third);
        if (setStarsPositions)
        {
            SetStarPosition(star1, first / (float)third);
            SetStarPosition(star2, second / (float)third);
            SetStarPosition(star3, 1);
        }
        SyncBars(part);
        ExtendedSync(part);
    }

    /// <summary>The refresh is done; the bar has come so far.</summary>
    protected virtual void ExtendedSync(float currentPerc) { }

    float Bent(float part) => steeperCurve ? part * part : part;

    (int First, int Second, int Third) Thresholds(LevelConfigAbstract level)
    {
        int first = level.GetNeededScoreFor(1), second = level.GetNeededScoreFor(2), third = level.GetNeededScoreFor(3);
        if (first == 0)
        {
            Log.Warning("targetScore is 0 " + level.Name, level);
            first = 100;
        }
        if (second == 0)
        {
            Log.Warning("Second star koef is 0 " + level.Name, level);
            second = first;
        }
        if (third == 0)
        {
            Log.Warning("Third star koef is 0 " + level.Name, level);
            third = first;
        }
        return (first, second, third);
    }

    void SyncBars(float part)
    {
        if (progressBarReal != null)
        {
            MeasureBar(progressBarReal);
            TweenSliderValue.Begin(progressBarReal.Owner, BarSeconds, part).Method = EaseMethod.EaseOut;
        }
        if (progressBar != null)
            TweenWidth.Begin(progressBar.Owner, BarSeconds, StartWidth + (int)Math.Min(maxWidth, part * maxWidth)).Method =
                EaseMethod.EaseOut;
        progressBarFilled?.FillAmount = part;
    }

    void MeasureBar(ProgressBar bar)
    {
        if (bar.Foreground == null) return;
        bar.Foreground.UpdateAnchors();
        maxWidth = bar.Foreground.Width - GlowWidth;
    }

    public void SyncScoreLabels(int currentScore, bool isTime = false)
    {
        if (The.levelAbstract is not { } level) return;
        var (first, second, third) = Thresholds(level);
        SetScoreForNextStar(currentScore <= first ? first : currentScore <= second ? second : third);
        if (star1Label == null || star2Label == null || star3Label == null) return;
        star1Label.Text = !showOnlyNextLabel || currentScore <= first ? Cost(first) : "";
        star2Label.Text = !showOnlyNextLabel || (currentScore > first && currentScore <= second) ? Cost(second) : "";
        star3Label.Text = !showOnlyNextLabel || (currentScore > second && currentScore <= third) ? Cost(third) : "";

        string Cost(int needed) => Numbers.Write(isTime ? needed : ScoresSetup.Reachable(needed));
    }

    public void SetScoreForNextStar(int targetScore) => scoreUntilNextStar?.Text = Numbers.Write(targetScore);

    /// <summary>Counts the label to the score.</summary>
    /// <param name="format">The text round it, "{0}" in its place.</param>
    public static void SetScore(LabelWidget? label, int currentScore, string format)
    {
        if (label == null) return;
        if (label.Get<TweenLabelText>() is { } running && running.to == currentScore && running.format == format && label.Text != "")
            return;
        TweenLabelText.Begin(label.Owner, CountSeconds, currentScore).format = format;
    }

    public void SetStarPosition(SpriteWidget? star, float perc)
    {
        if (star == null) return;
        perc = FinishKoef * Bent(perc);
        if (radialStarPosition != null)
        {
            radialStarPosition.SetRadialPosition(star.Owner, perc, forced: false);
            return;
        }
        float place = perc + starsTestShift;
        star.Owner.LocalPosition = new(
            starsAreaSize.X * (Math.Clamp(place, 0, 1) - 0.5f) + starsOffset.X,
            starsCurve.Evaluate(place) * starsAreaSize.Y + starsOffset.Y,
            star.Owner.LocalPosition.Z);
    }
}
