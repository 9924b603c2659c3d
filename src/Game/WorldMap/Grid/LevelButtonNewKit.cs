/*
 * Shows one level of a grid page and opens its difficulty choice on a click. At a page turn,
 * PreSetCampaignAndLevelIndex stores the new level, FlyAway carries the old look off, and FlyIn
 * refreshes the button out of sight before bringing it back. SetLevelIndex reduces the progress to
 * one LevelSprite, from which SetSprite derives the picture, the visible parts and whether the
 * button can be pressed.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A level's button in a grid, made of widgets. At a turn of the page it flies out to the left and in from the right.</summary>
public sealed class LevelButtonNewKit : LevelButtonNew, IClickListener
{
    /// <summary>
    /// Requirements and plain lock share one picture; they differ in that a level with requirements
    /// can be pressed.
    /// </summary>
    public const string LevelMapDone = "level-map-done", LevelMapLocked = "level-map-locked", LevelMapCurrent = "level-map-current",
        LevelMapRequirements = "level-map-locked", LevelMapHidden = "level-map-hidden";

    const float OutOfSight = 1000, FlightSeconds = 0.5f;

    public SpriteWidget? icon, stars;
    public LabelWidget? levelLabel;
    public SceneObject? lockedObject;

    /// <summary>The look follows when the button flies in.</summary>
    public void PreSetCampaignAndLevelIndex(Campaign campaign, int levelIndex, int subLevelIndex)
    {
        // Only stored: currentLevel and the look still belong to the old level until FlyIn calls
        // SetLevelIndex.
        this.campaign = campaign;
        this.levelIndex = levelIndex;
        this.subLevelIndex = subLevelIndex;
    }

    public override void SetLevelIndex(int index)
    {
        ResetDecorations();
        // ResetDecorations leaves this part alone, so it is hidden here.
        Switch(textureOnCompleted, false);
        levelIndex = index;
        currentLevel = The.campaigns.GetLevelByIndex(campaign, index, assert: false);
        // A number without a level is allowed: the button hides and takes no press.
        if (currentLevel is not { levelParameters: { } place } level)
        {
            SetSprite(LevelSprite.Hidden);
            return;
        }
        levelLabel?.Text = $"{place.indexTotal}";
        if (stars != null) StarsWidget.SetStarCount(level, stars);
        EnableLabel();
        // The first match wins: a waypoint is hidden, and a current level stays current even if
        // already won. An unlocked level takes the done face before it is won. Only what is left
        // asks for the state's own sprite.
        SetSprite(subLevelIndex != 0 ? LevelSprite.Hidden
            : ProgressLogic.IsLevelCurrent(level) ? LevelSprite.LevelMapCurrent
            : ProgressLogic.IsLevelCompleted(level) || ProgressLogic.IsLevelUnlocked(level) ? LevelSprite.LevelMapDone
            : ProgressLogic.GetLevelStateConfig(place.levelType, ProgressLogic.GetLevelUnlockState(level)).sprite);
    }

    /// <summary>The grid has five faces; any other leaves the button as it is.</summary>
    public void SetSprite(LevelSprite sprite)
    {
        string? face = sprite switch
        {
            LevelSprite.LevelMapDone => LevelMapDone,
            LevelSprite.LevelMapCurrent => LevelMapCurrent,
            LevelSprite.LevelMapLocked => LevelMapLocked,
            LevelSprite.LevelMapRequirementsLocked => LevelMapRequirements,
            LevelSprite.Hidden => LevelMapHidden,
            _ => null,
        };
        // Returns before anything is touched, so pressability and markers also stay those of the
        // last face.
        if (face == null) return;
        icon?.SpriteName = face;
        // Follows the change of name, since the size depends on the picture.
        icon?.TakeNaturalSize();
        // LevelMapRequirementsLocked is missing from the list on purpose of the rule: it shows the
        // lock and still takes presses. Stars appear on pressable levels other than the current
        // one.
        bool isCurrent = sprite == LevelSprite.LevelMapCurrent,
            isPressable = sprite is not (LevelSprite.LevelMapLocked or LevelSprite.Hidden);
        Switch(stars?.Owner, isPressable && !isCurrent);
        Switch(levelLabel?.Owner, isPressable);
        Switch(currentGameObject, isCurrent);
        Switch(lockedObject, sprite is LevelSprite.LevelMapLocked or LevelSprite.LevelMapRequirementsLocked);
        UIUtils.SetEnabled(Owner, isPressable);
        if (sprite == LevelSprite.LevelMapDone) DisableOnFinishTexture();
        if (!isCurrent) return;
        Switch(textureOnActive, true);
        // Only the current level's button asks for the focus.
        AutoFocusButton.Set(Owner);
    }

    public void OnClick()
    {
        if (currentLevel != null)
            GuiBase.TryShowDifficultySelectorPopup(CampaignLevelIndex.ConvertLevelConfig(currentLevel), loadMenuOnCancel: false, null);
    }

    /// <summary>
    /// Position is the place of rest, to which FlyIn returns. The way out takes 0.35 to 0.75
    /// seconds (0.7 to 1.5 times 0.5), drawn anew per button, so a page leaves scattered, and each
    /// comes back as soon as its own flight ends.
    /// </summary>
    public void FlyAway(Vector3 position) =>
        Fly(position with { X = -OutOfSight }, Rng.Effects.Range(0.7f, 1.5f), EaseMethod.EaseIn).OnFinished.SetOnce(() => FlyIn(position));

    public void FlyIn(Vector3 position)
    {
        // Refreshed while still out of sight, so the change of level is not seen. The jump to the
        // right edge has to precede the flight, or the button would return from the left.
        SetLevelIndex(levelIndex);
        Owner.LocalPosition = position with { X = OutOfSight };
        Fly(position, Rng.Effects.Range(0.7f, 1f), EaseMethod.EaseOut);
    }

    TweenPosition Fly(Vector3 to, float slowness, EaseMethod method)
    {
        // A slowness of 1 means FlightSeconds; larger values take longer.
        var flight = TweenPosition.Begin(Owner, slowness * FlightSeconds, to);
        flight.Method = method;
        return flight;
    }

    /// <summary>
    /// Changes only whether the button takes presses, not its face; the next SetSprite with a known
    /// face decides anew.
    /// </summary>
    public void EnableButton() => UIUtils.SetEnabled(Owner, true);
    public void DisableButton() => UIUtils.SetEnabled(Owner, false);
    public void EnableStars() => Switch(stars?.Owner, true);
    public void DisableStars() => Switch(stars?.Owner, false);
    public void EnableLabel() => Switch(levelLabel?.Owner, true);
    public void DisableLabel() => Switch(levelLabel?.Owner, false);
    public void EnableCurrentObject() => Switch(currentGameObject, true);
    public void DisableCurrentObject() => Switch(currentGameObject, false);
    public void EnableLockedObject() => Switch(lockedObject, true);
    public void DisableLockedObject() => Switch(lockedObject, false);
}
