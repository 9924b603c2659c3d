/*
 * Refreshes a level's button from the player's progress and passes presses on to the map.
 * SetLevelIndex is the one way in for a refresh: it resets the decorations, looks up the level,
 * fills label and stars, and then either closes a waypoint or lets ShowProgress choose between
 * current, open and locked. The small switching methods below act on parts that may be missing,
 * and skip those. Later steps overrule earlier ones, so their order matters.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A level's button on a scrolling map. It only shows and reports presses: the map decides whether one was a tap.</summary>
public sealed partial class LevelButtonNewEngine : LevelButtonNew
{
    /// <summary>
    /// Alpha of the road's dots.
    /// </summary>
    const float DisabledDots = 0.3f, LockedDots = 0.5f;

    public SpriteRenderer? icon, starsDone;
    public TextLabel? levelLabel;

    /// <summary>Holds the dots of the road from the level before.</summary>
    public SceneObject? dots;

    /// <summary>Switched on with the face of a won level.</summary>
    public SceneObject? activateOnCompleted;
    public LevelButtonDress? dress;

    /// <summary>The icon's size under the pointer, and otherwise.</summary>
    public Vector3 ScaleTo = new(1.2f), OriginalScale = Vector3.One;

    /// <summary>The story's lock: it runs after every refresh, and while it is set the button takes no press.</summary>
    [NotStored] public Action? LvlAction;

    public override void SetLevelIndex(int index)
    {
        // Comes first, because the steps after it only switch parts away from this starting state;
        // without it a refresh would keep traces of the last one.
        ResetDecorations();
        levelIndex = index;
        currentLevel = The.campaigns.GetLevelByIndex(campaign, index);
        // Without a level or its parameters the refresh ends here: the decorations are reset, but
        // face and label stay as they were and LvlAction does not run.
        if (currentLevel?.levelParameters is not { } place) return;
        // A bonus level shows its number within the campaign only if stars unlock it, and
        // otherwise an empty label.
        levelLabel?.SetText(place.levelType != LevelType.BonusLevel ? $"{place.indexTotal}"
            : currentLevel.GetAutoUnlockRequirements().IsStars ? $"{place.index}" : "");
        SetStarsActiveMap();
        // Has to precede the choice of state, since DisableButton hides the label again for
        // waypoints and locked levels.
        EnableLabel();
        if (subLevelIndex != 0) Close(LevelSprite.Hidden);
        else ShowProgress(currentLevel, place.levelType);
        // Runs last, so that the story can overrule the look just given.
        LvlAction?.Invoke();
    }

    /// <summary>
    /// The current level is tested first, so one that is both current and won is shown as current
    /// and keeps its unfinished decorations. A level that is neither won nor unlocked still opens
    /// if its look carries an action other than NoAction and ShowLevelRequirements.
    /// </summary>
    void ShowProgress(LevelConfigAbstract level, LevelType type)
    {
        var state = ProgressLogic.GetLevelUnlockState(level);
        var look = ProgressLogic.GetLevelStateConfig(type, state);
        SetSpriteFromState(look);
        if (state is UnlockState.Completed or UnlockState.Unlocked) DisableOnUnlockTexture();
        bool isWon = ProgressLogic.IsLevelCompleted(level);
        if (ProgressLogic.IsLevelCurrent(level))
        {
            // Other types keep their stars as they are while current.
            if (type == LevelType.Normal) DisableStars();
            EnableOnActiveTexture();
            SetRedMapDots();
            EnableButton();
            DisableEnableOnCompletedTexture();
        }
        else if (isWon || look.action is not (LevelButtonAction.NoAction or LevelButtonAction.ShowLevelRequirements)
            || ProgressLogic.IsLevelUnlocked(level))
        {
            if (isWon) DisableOnFinishTexture();
            // These two follow from the level being reached, not won; only the line above depends
            // on a win.
            EnableOnCompletedTexture();
            DisableOnCompletedTexture();
            SetBlueMapDots();
            EnableButton();
        }
        else
        {
            SetRedMapDotsWithAlpha();
            DisableButton();
        }
    }

    /// <summary>Looks locked, whatever the progress says.</summary>
    public void ManualDisable() => Close(LevelSprite.LevelMapLocked);

    /// <summary>A button that its loader has not reached yet has nothing to refresh.</summary>
    public void ManualCheck()
    {
        if (campaign != Campaign.None) SetLevelIndex(levelIndex);
    }

    /// <summary>
    /// Serves waypoints and ManualDisable alike. DisableButton follows SetSprite and hides label
    /// and stars, so only the face remains.
    /// </summary>
    void Close(LevelSprite face)
    {
        DisableEnableOnCompletedTexture();
        SetSprite(face, LevelButtonAction.NoAction);
        DisableButton();
    }

    /// <summary>
    /// Does not bring back what DisableButton hid: the label returns with SetLevelIndex, the stars
    /// with EnableStars.
    /// </summary>
    public void EnableButton()
    {
        SetPressable(true, dotAlpha: 1);
        icon?.Enabled = true;
    }

    public void DisableButton()
    {
        DisableLabel();
        DisableStars();
        SetPressable(false, DisabledDots);
    }

    /// <summary>
    /// The dots are shown in both cases and only their alpha tells the states apart. The dress is
    /// told of a lock only for the level itself, never for a waypoint, and gets the label's text
    /// because the label may be hidden by then.
    /// </summary>
    void SetPressable(bool isPressable, float dotAlpha)
    {
        Switch(dots, true);
        foreach (var dot in Dots) dot.Color = Color.White.WithAlpha(dotAlpha);
        UIUtils.SetEnabled(Owner, isPressable);
        dress?.SetLocked(!isPressable && subLevelIndex == 0, levelLabel?.text ?? "");
    }

    public void EnableStars() => Switch(starsDone?.Owner, true);
    public void DisableStars() => Switch(starsDone?.Owner, false);
    public void EnableLabel() => Switch(levelLabel?.Owner, true);
    public void DisableLabel() => Switch(levelLabel?.Owner, false);
    public void SetCurrent(bool isCurrent) => Switch(currentGameObject, isCurrent);

    /// <summary>
    /// Searched anew at each use. Missing or destroyed dots give an empty list, so callers need no
    /// check, and inactive ones are included so that they look right once shown.
    /// </summary>
    List<SpriteRenderer> Dots => dots.Alive()?.AllInChildren<SpriteRenderer>(inactiveToo: true) ?? [];

    public void SetRedMapDots() => Dots.ForEach(dot => dot.Sprite = RedMapDot);
    public void SetBlueMapDots() => Dots.ForEach(dot => dot.Sprite = BlueMapDot);
    public void SetRedMapDotsWithAlpha() => Dots.ForEach(dot => (dot.Sprite, dot.Color) = (RedMapDot, Color.White.WithAlpha(LockedDots)));

    public void EnableOnActiveTexture() => Switch(textureOnActive, true);
    public void DisableOnCompletedTexture() => Switch(disableTextureOnCompleted, false);
    public void DisableOnUnlockTexture() => Switch(disableGameObjectOnUnlock, false);
    public void EnableOnCompletedTexture() => ShowLand(true);
    public void DisableEnableOnCompletedTexture() => ShowLand(false);

    // What a level opens may be a piece of the map itself.
    void ShowLand(bool isShown)
    {
        // Without such a part the map's extent cannot have changed, so the map is left alone.
        if (textureOnCompleted == null) return;
        textureOnCompleted.Active = isShown;
        if (CampaignMapEngine.instance is not { } map) return;
        map.SetCollider();
        map.Resize();
    }

    /// <summary>The icon pulses from now on.</summary>
    public void StartScaleAnimation()
    {
        if (icon == null) return;
        // Works on the same scale as the pointer's tweens below.
        var pulse = TweenScale.Begin(icon.Owner, 1, new Vector3(1.1f, 1.1f, 1));
        pulse.Style = PlayStyle.PingPong;
        pulse.Method = EaseMethod.EaseOut;
    }

    protected override void OnPointerEnter()
    {
        if (icon != null) TweenScale.Begin(icon.Owner, 0.2f, ScaleTo);
    }

    protected override void OnPointerLeave()
    {
        // Goes back to OriginalScale, not to the size the icon had when the pointer came.
        if (icon != null) TweenScale.Begin(icon.Owner, 0.3f, OriginalScale);
    }

    protected override void OnPointerPress()
    {
        // Input is allowed or barred by the class name, so renaming the class changes which rule
        // applies.
        if (!GuiBase.IsUIInputAllowedForElement(GetType().Name) || LvlAction != null) return;
        if (CampaignMapEngine.GetInstance() is not { } map) return;
        map.BeginPress();
        map.OnMouse3DColliders(Owner);
        // Progress may have changed since the last refresh, so a press brings the look up to date.
        SetLevelIndex(levelIndex);
    }
}
