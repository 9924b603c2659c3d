using System.Collections;

namespace Mirelglow;

/// <summary>The three stars of a level, its score and best score. After a win the stars fly in one by one.</summary>
public sealed partial class StarsWidget : Component
{
    const float StarAnimTime = 0.4f, StarPause = 0.2f, PosTween = 20, SizeTween = 50, CountSeconds = 1;
    const int MaxStars = 3;

    static readonly string[] medalNames = ["medal-bronze", "medal-silver", "medal-gold"];
    static readonly Color Dim = new(0, 0, 0, 0.4f), Faint = new(1, 1, 1, 0.4f);

    /// <summary>The score of this play, in words and plain.</summary>
    public LabelWidget? scoreLabel, scoreLabelRaw;
    public LabelWidget? nextTargetLabel;
    public LabelWidget? scoreBestLabel, scoreBestLabelRaw;
    public SpriteWidget? star1, star2, star3;
    /// <summary>A won star; with "__disabled" and "__pressed" its place before.</summary>
    [SpriteRef] public string starSprite = "star";
    /// <summary>Shows all stars in one picture.</summary>
    public SpriteWidget? starIcon;
    /// <summary>What each star costs.</summary>
    public LabelWidget? star1label, star2label, star3label;
    /// <summary>Bronze, silver and gold instead of stars.</summary>
    public bool medals;
    /// <summary>The score is a time, shown as what is left.</summary>
    public bool timeScore;
    public bool formatScore, formatStarScore;
    /// <summary>Stars fly into their places; otherwise they light up there.</summary>
    public bool animateGhost = true;

    [NotStored] public LevelConfigAbstract? currentLevel;
    /// <summary>The player's stars before.</summary>
    [NotStored] public int gotMaxStars;
    [NotStored] public int currentScore;
    [NotStored] public int newAnimatedStarsCount;

    SpriteWidget? Star(int number) => number switch { 1 => star1, 2 => star2, 3 => star3, _ => null };

    public void SetLevelConfig(LevelConfigAbstract level, bool getStarsFromProgress, int newCurrentScore, bool animation)
    {
        currentLevel = level;
        currentScore = newCurrentScore;
        int best = level.levelParameters is { } place ? ProgressLogic.GetLevelScores(place.campaign, place.index) : 0;
        gotMaxStars = ProgressLogic.GetCurrentStars(level);
        int stars = getStarsFromProgress ? gotMaxStars : ProgressLogic.CalculateStars(level, newCurrentScore);
        if (starIcon != null) SetStarCount(level, starIcon);
        SetCurrentTarget(level);
        SetBestScore(best);
        SetStarsLabels(level, star1label, star2label, star3label, timeScore, formatStarScore);
        SetCurrentScore(animation ? 0 : newCurrentScore, setAnimation: false, add: false);
        if (animation)
        {
            SetStarsPassive();
            SetStars(stars);
        }
        else SetStarsActive();
    }

    /// <summary>The row of stars below a level's button.</summary>
    public static void SetStarCount(LevelConfigAbstract level, SpriteWidget sprite)
    {
        int stars = ProgressLogic.GetCurrentStars(level);
        if (stars == 4) Log.Warning("Found 4 stars level.");
        if (stars is >= 0 and <= 4) sprite.SpriteName = $"star-map-{Math.Min(stars, MaxStars)}";
    }

    /// <summary>So many stars come in when the animation starts.</summary>
    public void SetStars(int newStarCount) => newAnimatedStarsCount = newStarCount;

    public bool GotStar(int starNumber) => gotMaxStars >= starNumber;

    /// <summary>How the stars look before they fly in.</summary>
    public void SetStarsPassive()
    {
        if (star1 == null)
        {
            Log.Info("No stars in widget!");
            return;
        }
        bool hasOwnSprites = UIUtils.SpriteExists(star1, starSprite + "__disabled")
            && UIUtils.SpriteExists(star1, starSprite + "__pressed");
        for (int i = 1; i <= MaxStars; i++)
        {
            if (!medals && hasOwnSprites)
                SetSpriteColor(Star(i), Color.White, GotStar(i) ? starSprite + "__pressed" : starSprite + "__disabled");
            else SetSpriteColor(Star(i), GotStar(i) ? Faint : Dim, medals ? medalNames[i - 1] : starSprite);
        }
    }

    /// <summary>How they look in the end.</summary>
    public void SetStarsActive()
    {
        if (star1 == null || star2 == null || star3 == null) return;
        bool hasOwnSprites = !medals && UIUtils.SpriteExists(star1, starSprite + "__disabled");
        for (int i = 1; i <= MaxStars; i++)
        {
            if (hasOwnSprites) SetSpriteColor(Star(i), Color.White, GotStar(i) ? starSprite : starSprite + "__disabled");
            else SetSpriteColor(Star(i), GotStar(i) ? Color.White : Dim, medals ? medalNames[i - 1] : starSprite);
        }
    }

    static void SetSpriteColor(SpriteWidget? sprite, Color color, string name)
    {
        if (sprite == null) Log.Info("No star found for: " + name);
        else (sprite.SpriteName, sprite.Color) = (name, color);
    }

    /// <summary>The score counts up, and the stars come in one after another.</summary>
    public void StartAnimation()
    {
        SetCurrentScore(currentScore, setAnimation: true, add: false);
        StartStarsAnimation();
    }

    public void StartStarsAnimation()
    {
        if (newAnimatedStarsCount > 0) StartRoutine(animateGhost ? CallStars() : AnimateStarsWithoutGhost());
    }

    /// <summary>Each star sets off in time to land when the score passes its mark.</summary>
    IEnumerator CallStars()
    {
        double start = Clock.Real;
        for (int number = 1; number <= newAnimatedStarsCount; number++)
        {
            while (!IsPassed(number, (float)(Clock.Real - start) + StarAnimTime)) yield return null;
            AnimateStar(number);
            yield return Wait.ForReal(StarPause);
        }
    }

    bool IsPassed(int star, float seconds) => timeScore || seconds >= CountSeconds
        || Easing.Apply(EaseMethod.EaseOut, seconds / CountSeconds) * currentScore >= currentLevel!.GetNeededScoreFor(star);

    void AnimateStar(int number)
    {
        if (Star(number) is not { } star)
        {
            Log.Info("Not animating star:" + number);
            return;
        }
        var flying = UIUtils.AnimateGhostBack(star.Owner, SizeTween, PosTween, StarAnimTime, () =>
        {
            if (!IsDestroyed) AnimateStarOnPlace(number);
        });
        SetSpriteColor(flying.Get<SpriteWidget>(), Color.White, medals ? medalNames[number - 1] : starSprite);
    }

    IEnumerator AnimateStarsWithoutGhost()
    {
        yield return Wait.ForReal(0.2f);
        for (int number = 1; number <= newAnimatedStarsCount; number++)
        {
            AnimateStarOnPlace(number);
            yield return Wait.ForReal(0.5f);
        }
    }

    void AnimateStarOnPlace(int number)
    {
        if (Star(number) is not { } star) return;
        SetSpriteColor(star, Color.White, medals ? medalNames[number - 1] : starSprite);
        GuiSettings.SpawnStarParticles(star.Owner, true, number);
        UIUtils.AnimateGhost(star.Owner);
    }
}
