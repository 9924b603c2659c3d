/*
 * Draws how often a level was won as a row of stars, panels, locks and rewards. Sync resets every
 * place, reads the count from the progress and then marks each place as won, current or locked. In
 * the win popup it leaves the newest star empty, and StartAnimation fills it later, so Sync must
 * run first. Both share difficulty, which also decides whether a panel stays lit.
 */
using System.Collections;

namespace Mirelglow;

public enum DifficultyStarWidgetPlace { DifficultyPopup = 0, WinLevelPopup = 1 }

/// <summary>
/// A track of three places that fill as the player wins the same level again. The lists go by place; those for rewards may
/// be empty.
/// </summary>
public sealed class DifficultyStarsWidget : Component
{
    const float StarAnimTime = 0.4f, PosTween = 20, SizeTween = 50;

    /// <summary>The stars of this win land first: another sound among theirs would break their rising notes.</summary>
    const float SecondsForOtherStars = 1.2f;

    static readonly Color Half = new(1, 1, 1, 0.5f);

    public DifficultyStarWidgetPlace place;
    /// <summary>
    /// Sync counts by stars and reads the backgrounds, locks and difficulty labels without a check,
    /// so those lists must be at least as long.
    /// </summary>
    public List<SpriteWidget> panelBackgrounds = [], stars = [], rewardPanels = [];
    public List<SceneObject> lockSprites = [];
    public List<LabelWidget> difficultyLabels = [], rewardLabels = [];
    [SpriteRef] public string activeBackgroundSprite = "", passiveBackgroundSprite = "";
    [SpriteRef] public string activeStarSprite = "star", passiveStarSprite = "star__disabled";
    /// <summary>Each later place has a star of its own.</summary>
    public bool customStars;
    public Color activeColor = Color.White, passiveColor = Half;
    /// <summary>A level that was never won keeps quiet about it.</summary>
    public bool onlyOnceWon;

    /// <summary>How often the level was won.</summary>
    [NotStored] public int difficulty;

    public void Sync(LevelConfigAbstract level)
    {
        // Everything goes back to passive first, since the second loop sets only what differs.
        for (int i = 0; i < stars.Count; i++)
        {
            SetBackground(i, false);
            stars[i].SpriteName = passiveStarSprite;
            lockSprites[i].Active = false;
            SetReward(i, false, Half, passiveColor);
        }
        difficulty = ProgressLogic.GetTimesCompleted(level.levelParameters);
        if (onlyOnceWon) Owner.Active = difficulty > 0;
        // With one win the start popup shows place 0 full, place 1 current and place 2 locked. The
        // win popup differs at place 0, whose star is still empty.
        for (int i = 0; i < stars.Count; i++)
        {
            if (difficulty < i) SetLockActive(i);
            else if (difficulty == i) SetStarActive(i, fullStar: false, activePanel: true);
            else if (difficulty == i + 1 && place == DifficultyStarWidgetPlace.WinLevelPopup)
            {
                SetStarActive(i, fullStar: false, activePanel: true);
                // This reward has just been earned, so it is no longer promised.
                if (i < rewardPanels.Count) rewardPanels[i].Owner.Active = false;
            }
            else SetStarActive(i, fullStar: true, activePanel: false);
        }
    }

    /// <summary>The star of this win comes in.</summary>
    public void StartAnimation()
    {
        // The first win animates stars[0]; no wins, or more wins than stars, animate nothing.
        if (difficulty >= 1 && difficulty <= stars.Count) StartRoutine(Animate(stars[difficulty - 1], difficulty - 1));
    }

    void SetStarActive(int i, bool fullStar, bool activePanel)
    {
        lockSprites[i].Active = false;
        // After the third win no later place can become current, so the last panel stays lit, but
        // without its reward.
        bool isPast = i == 2 && difficulty > 2;
        if (activePanel || isPast)
        {
            SetBackground(i, true);
            SetReward(i, !isPast, Color.White, activeColor);
        }
        stars[i].SpriteName = fullStar ? FullStar(i) : passiveStarSprite;
    }

    /// <summary>
    /// With custom stars and the name "star", the places use "star", "star1" and "star2".
    /// </summary>
    string FullStar(int i) => i > 0 && customStars ? activeStarSprite + i : activeStarSprite;

    void SetBackground(int i, bool active)
    {
        panelBackgrounds[i].SpriteName = active ? activeBackgroundSprite : passiveBackgroundSprite;
        panelBackgrounds[i].Color = active ? Color.White : Half;
        difficultyLabels[i].Color = active ? activeColor : passiveColor;
    }

    void SetReward(int i, bool shown, Color panelColor, Color labelColor)
    {
        // The reward lists may be shorter than the stars, hence the checks.
        if (i < rewardPanels.Count) (rewardPanels[i].Owner.Active, rewardPanels[i].Color) = (shown, panelColor);
        if (i < rewardLabels.Count) rewardLabels[i].Color = labelColor;
    }

    void SetLockActive(int i)
    {
        lockSprites[i].Active = true;
        SetReward(i, true, Half, passiveColor);
    }

    IEnumerator Animate(SpriteWidget star, int i)
    {
        yield return Wait.ForReal(SecondsForOtherStars);
        UIUtils.AnimateGhostBack(star.Owner, SizeTween, PosTween, StarAnimTime, () =>
        {
            // The widget can be destroyed while the ghost is still flying.
            if (!IsDestroyed) AnimateStarOnPlace(star, i);
        });
    }

    void AnimateStarOnPlace(SpriteWidget star, int i)
    {
        // Only now does the star turn full; until it lands, the place keeps the empty sprite from
        // Sync.
        star.SpriteName = FullStar(i);
        GuiSettings.SpawnStarParticles(star.Owner, emit: false, star: -1);
        UIUtils.AnimateGhost(panelBackgrounds[i].Owner);
        // The panel was lit by Sync and dims once its star is in. From the third win on it stays
        // lit, as in SetStarActive.
        if (difficulty <= 2) SetBackground(i, false);
    }
}
