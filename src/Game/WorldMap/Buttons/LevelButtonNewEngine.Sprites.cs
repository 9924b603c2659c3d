/*
 * Turns a level's state into the pictures on its button. SetSprite picks the face and says whether
 * the level counts as current, then passes both on to the icon, the marker and the dress.
 * ShowProgress reaches it through SetSpriteFromState, while Close calls it directly with a fixed
 * face. SetStarsActiveMap works apart from that and reads currentLevel, so SetLevelIndex has to
 * look the level up first.
 */
namespace Mirelglow;

// The pictures of a button, and which one each state takes.
public sealed partial class LevelButtonNewEngine
{
    public Sprite? LevelMapDone, LevelMapCurrent, LevelMapLocked;

    /// <summary>Of a level that asks for something before it opens.</summary>
    public Sprite? LevelMapRequirementsLocked, LevelMapRequirementsLockedMet, LevelMapRequirementsCurrentLocked,
        LevelMapRequirementsCurrentMet, LevelMapRequirementsMetUnlocked, LevelMapRequirementsDone;
    public Sprite? LevelMapBonusCurrent, LevelMapBonusDone, LevelMapBonusLocked;

    /// <summary>The road's dots before a level that is still to be reached, and before one that was. A waypoint is a red one.</summary>
    public Sprite? RedMapDot, BlueMapDot;
    public Sprite? StarMap0, StarMap1, StarMap2, StarMap3;

    /// <summary>
    /// Only the sprite matters here; ShowProgress reads the action itself to decide whether the
    /// button opens.
    /// </summary>
    public void SetSpriteFromState(ProgressLogic.LevelSpriteConfig config) => SetSprite(config.sprite, config.action);

    /// <summary>The action does not change the look.</summary>
    public void SetSprite(LevelSprite sprite, LevelButtonAction action)
    {
        // One choice gives both the picture and the current marker, so the two cannot disagree.
        // Faces without a case of their own take the red dot: Close passes Hidden for a waypoint,
        // which is how it comes to look like a dot on the road.
        var (face, isCurrent) = sprite switch
        {
            LevelSprite.LevelMapDone => (GetLevelMapDone(), false),
            LevelSprite.LevelMapCurrent => (GetLevelMapCurrent(), true),
            LevelSprite.LevelMapLocked => (GetLevelMapLocked(), false),
            LevelSprite.LevelMapRequirementsLocked => (GetLevelMapRequirementsLocked(), false),
            LevelSprite.LevelMapRequirementsLockedMet => (GetLevelMapRequirementsLockedMet(), false),
            LevelSprite.LevelMapRequirementsCurrentLocked => (GetLevelMapRequirementsCurrent(), true),
            LevelSprite.LevelMapRequirementsCurrentMet => (GetLevelMapRequirementsMet(), true),
            LevelSprite.LevelMapRequirementsCurrentUnlocked => (GetLevelMapRequirementsMetUnlocked(), true),
            LevelSprite.LevelMapRequirementsDone => (GetLevelMapRequirementsDone(), false),
            LevelSprite.BonusLevelDone => (GetLevelMapBonusDone(), false),
            LevelSprite.BonusLevelCurrent => (GetLevelMapBonusCurrent(), true),
            LevelSprite.BonusLevelLocked => (GetLevelMapBonusLocked(), false),
            _ => (GetRedMapDot(), false),
        };
        // A picture that was not set is assigned as null too, so the face of an earlier state does
        // not linger.
        if (icon != null) (icon.Owner.Active, icon.Sprite) = (true, face);
        SetCurrent(isCurrent);
        // A finished bonus level has its own face and does not switch this part on.
        if (sprite is LevelSprite.LevelMapDone or LevelSprite.LevelMapRequirementsDone) Switch(activateOnCompleted, true);
        dress?.Fit(sprite, isCurrent);
    }

    /// <summary>The level's stars, or on maps that count replays how often it was won.</summary>
    public void SetStarsActiveMap()
    {
        if (starsDone == null) return;
        // Where replays count, a level won five times gives Math.Min(3, 5) = 3 stars, and one
        // without progress gives 0. Elsewhere the stars earned are taken as they are, so only that
        // path can yield 4.
        int stars = currentLevel == null ? 0
            : WorldMapLogic.instance is { multipleLevelDifficulties: true }
                ? Math.Min(3, ProgressLogic.FindLevelProgress(campaign, levelIndex)?.TimesCompleted ?? 0)
                : ProgressLogic.GetCurrentStars(currentLevel);
        if (stars == 4) Log.Warning("Found 4 stars level.");
        // Four stars are drawn as three. A count outside 0 to 4 keeps the picture already there.
        starsDone.Sprite = stars switch
        {
            0 => GetStarMap0(),
            1 => GetStarMap1(),
            2 => GetStarMap2(),
            3 or 4 => GetStarMap3(),
            _ => starsDone.Sprite,
        };
    }

    public Sprite? GetRedMapDot() => RedMapDot;
    public Sprite? GetBlueMapDot() => BlueMapDot;
    public Sprite? GetStarMap0() => StarMap0;
    public Sprite? GetStarMap1() => StarMap1;
    public Sprite? GetStarMap2() => StarMap2;
    public Sprite? GetStarMap3() => StarMap3;
    public Sprite? GetLevelMapDone() => LevelMapDone;
    public Sprite? GetLevelMapCurrent() => LevelMapCurrent;
    public Sprite? GetLevelMapLocked() => LevelMapLocked;
    public Sprite? GetLevelMapRequirementsDone() => LevelMapRequirementsDone;
    /// <summary>
    /// The getter's name is shorter than the field's: this is the face of a current level whose
    /// requirements are met, not of one that is merely met.
    /// </summary>
    public Sprite? GetLevelMapRequirementsMet() => LevelMapRequirementsCurrentMet;
    public Sprite? GetLevelMapRequirementsMetUnlocked() => LevelMapRequirementsMetUnlocked;
    public Sprite? GetLevelMapRequirementsCurrent() => LevelMapRequirementsCurrentLocked;
    public Sprite? GetLevelMapRequirementsLocked() => LevelMapRequirementsLocked;
    public Sprite? GetLevelMapRequirementsLockedMet() => LevelMapRequirementsLockedMet;
    public Sprite? GetLevelMapBonusCurrent() => LevelMapBonusCurrent;
    public Sprite? GetLevelMapBonusDone() => LevelMapBonusDone;
    public Sprite? GetLevelMapBonusLocked() => LevelMapBonusLocked;
}
