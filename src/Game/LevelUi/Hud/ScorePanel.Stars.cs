/*
 * Decides for each star whether it is lit or grey and celebrates the first time a level reaches
 * it. Sync calls SetStarsActive, which sends each mark to GetStarForLevel or SetPassive. Two
 * memories keep repeated refreshes cheap: the shared AlreadyPassive flags for grey stars, and the
 * sets in ProgressLogic for levels already celebrated.
 */
namespace Mirelglow;

// The marks on the bar: grey at first, and celebrated once each.
public partial class ScorePanel
{
    const float BigTextSeconds = 1.3f;

    static readonly Color ActiveColor = Color.White, PassiveColor = new(0.5f, 0.5f, 0.5f, 0.5f);

    [TextKey] static readonly string[] starNames = ["FirstStar", "SecondStar", "ThirdStar"];

    // One star mark with all that lights up with it.
    sealed record StarMark(int Index, SpriteWidget? Star, List<SpriteWidget> Pictures, List<SceneObject> Objects);

    StarMark[]? marks;

    /// <summary>
    /// Built on first use from the star fields as they are then; a star field assigned later does
    /// not reach its mark.
    /// </summary>
    StarMark[] Marks => marks ??=
    [
        new(0, star1, additionalStar1, additionalGo1),
        new(1, star2, additionalStar2, additionalGo2),
        new(2, star3, additionalStar3, additionalGo3),
    ];

    /// <summary>
    /// The sets belong to ProgressLogic, so creating a new panel does not empty them, unlike
    /// AlreadyPassive, which OnCreated clears.
    /// </summary>
    static HashSet<LevelConfigAbstract> Celebrated(int star) => star switch
    {
        0 => ProgressLogic.gotStar1,
        1 => ProgressLogic.gotStar2,
        _ => ProgressLogic.gotStar3,
    };

    static AudioClip? SoundOf(int star) => star switch
    {
        0 => SoundFxManager.instanceAbstract?.GetGotStar1(),
        1 => SoundFxManager.instanceAbstract?.GetGotStar2(),
        _ => SoundFxManager.instanceAbstract?.GetGotStar3(),
    };

    /// <summary>Lights the stars that the score has reached.</summary>
    public void SetStarsActive(LevelConfigAbstract level, int reached, bool animated)
    {
        var (active, additionalActive) = ActiveSprites(level);
        // The first star answers for all three: unless it has both sprites, every star is tinted
        // instead of changing its picture.
        bool useSprites = star1 != null && UIUtils.SpriteExists(star1, active) && UIUtils.SpriteExists(star1, "star-passive");
        // The stars come one after another: below the first none of the others is asked.
        bool reachedBefore = true;
        foreach (var mark in Marks)
        {
            reachedBefore = reachedBefore && reached >= level.GetNeededScoreFor(mark.Index + 1);
            if (reachedBefore) GetStarForLevel(mark, level, active, additionalActive, useSprites, animated);
            else SetPassive(mark, useSprites);
        }
    }

    (string Star, string Additional) ActiveSprites(LevelConfigAbstract level)
    {
        // Outside the game scene, or for a level without parameters or progress, this counts as 0
        // wins and gives the plain star.
        int times = customStars && The.scenesLogic.IsGameScene() && level.levelParameters is { } place
            ? ProgressLogic.GetCampaignProgress(place.campaign)?.levelProgress.GetValueOrDefault(place.index)?.TimesCompleted ?? 0 : 0;
        return times switch
        {
            0 => ("star-active", additionalActiveSpriteName),
            1 => ("star-active1", "star-active1"),
            _ => ("star-active2", "star-active2"),
        };
    }

    // Once is enough, until the star has been reached again.
    static void SetPassive(StarMark mark, bool useSprites)
    {
        if (Shared.AlreadyPassive[mark.Index]) return;
        Shared.AlreadyPassive[mark.Index] = true;
        SetSpriteColor(mark.Star, PassiveColor, "star-passive", useSprites);
    }

    /// <summary>
    /// Lights one star. Without animation it only sets the look and leaves the celebrated set
    /// alone; with it, a level already in the set returns before anything is drawn.
    /// </summary>
    void GetStarForLevel(StarMark mark, LevelConfigAbstract level, string active, string additionalActive, bool useSprites, bool animated)
    {
        // Lets SetPassive grey the star again should the score fall back below it.
        Shared.AlreadyPassive[mark.Index] = false;
        if (!animated)
        {
            SetSpriteColor(mark.Star, ActiveColor, active, useSprites);
            return;
        }
        if (Celebrated(mark.Index).Contains(level)) return;
        SetSpriteColor(mark.Star, ActiveColor, active, useSprites);
        foreach (var picture in mark.Pictures)
        {
            if (picture == null) continue;
            picture.SpriteName = additionalActive;
            if (ghostAdditionalSprites) UIUtils.AnimateGhost(picture.Owner);
        }
        foreach (var extra in mark.Objects)
        {
            if (extra == null) continue;
            extra.Active = true;
            if (ghostAdditionalGO) UIUtils.AnimateGhost(extra);
        }
        if (mark.Star != null) UIUtils.AnimateGhost(mark.Star.Owner);
        // Celebrate runs only with the flag set. If it returns false the level stays out of the
        // set, and the next animated refresh goes through the lighting again.
        if (The.config.HasFlag(Flag.SpawnTextStar) && !Celebrate(mark.Index)) return;
        Celebrated(mark.Index).Add(level);
    }

    /// <summary>Big words or a picture, and a fanfare.</summary>
    bool Celebrate(int star)
    {
        if (useAmazingSpritesInsteadOfText)
        {
            SceneObject?[] pictures = [amazingTextureStar1, amazingTextureStar2, amazingTextureStar3];
            // Checked before any picture is touched: one missing picture of the three cancels the
            // celebration, sound included.
            if (Array.Exists(pictures, static picture => picture == null)) return false;
            for (int i = 0; i < pictures.Length; i++) pictures[i]!.Active = i == star;
        }
        else
        {
            GuiBase.SpawnBigText(Localization.Get(starNames[star]), null, BigTextSeconds);
        }
        if (!SoundUtils.IsVoicesMuted()) SoundUtils.PlaySound(SoundOf(star));
        return true;
    }

    public static void SetSpriteColor(SpriteWidget? star, Color color, string spriteName, bool useSprites)
    {
        if (star == null) Log.Info("No sprite found for:!" + spriteName);
        else if (useSprites)
        {
            // The star keeps the size that the scene gave it.
            star.SpriteName = spriteName;
            // The given colour counts only for tinting; here the sprite itself shows the state, so
            // a grey one is not dimmed as well.
            star.Color = Color.White;
        }
        else star.Color = color;
    }
}
