using System.Numerics;

namespace Mirelglow;

/// <summary>What the story does to the map that is shown. Whatever that map lacks is left out.</summary>
public static class Scenery
{
    /// <summary>The markers of <see cref="Gyro"/>.</summary>
    public const int ButtonMarker = 0, LevelMarker = 1, GateMarker = 2;

    static readonly Vector3 buttonMarkerScale = new(200, 200, 1), gateMarkerScale = new(4, 4, 1);

    public static bool IsPlaceCompleted => ProgressLogic.IsCampaignCompleted(The.scenesLogic.GetLevelsCampaign());
    public static bool IsShown(Campaign place) => The.scenesLogic.GetLevelsCampaign() == place;

    /// <summary>In real time. What the player leaves the map before does not happen.</summary>
    public static void After(int milliseconds, Action step) => UIUtils.SetTimeout(step, milliseconds, "Story");

    /// <summary>The view goes to the next level, and marks it.</summary>
    public static void FocusLevel() => Gyro.instance?.LevelFocus(Gyro.NextLevel, Gyro.NoHighlight);

    /// <summary>The same, wherever that level lies.</summary>
    public static void LeadToLevel()
    {
        if (WorldMapLogic.NextLevel is { } next && !IsShown(next.campaign)) The.scenesLogic.LoadWorldMapScene(next.campaign);
        else FocusLevel();
    }

    /// <summary>The next level waits for the story.</summary>
    public static void LockLevel() => Gyro.instance?.LockLevel(Gyro.NextLevel);
    public static void UnlockLevels() => Gyro.instance?.UnlockLevel(0);

    public static void UnlockAndFocus()
    {
        UnlockLevels();
        FocusLevel();
    }

    /// <summary>For a player who asks, by whatever road, for a level that waits for the story: the tip says what comes first.</summary>
    public static void LeadToStory(Campaign place)
    {
        if (WorldMapLogic.instance == null || !IsShown(place)) The.scenesLogic.LoadWorldMapScene(place);
        else if (IngamePopupGeneral.PopupsShown()) IngamePopupGeneral.CloseAll();
        else if (Overlay.instance?.tooltip.Alive() is { } tip) Refusal.Show(tip.Owner);
    }

    public static void ShowLevels(bool isShown) => CampaignMapEngine.instance?.Levels?.Active = isShown;
    public static void HideEffects() => WorldEffects.instance?.Owner.Active = false;
    public static void AllowDragging(bool isAllowed) => Gyro.instance?.canBreak = isAllowed;

    /// <summary>The view goes to the quest's thing.</summary>
    public static void TurnTo(EQuestType quest) =>
        Gyro.instance?.RotateTowards(CitybuilderMapLogic.GetItemListener(quest), Gyro.NoHighlight);

    /// <summary>The player can't move the view meanwhile, nor afterwards.</summary>
    public static void TurnAndHold(SceneObject? thing, int marker, Action? then = null)
    {
        if (thing == null || Gyro.instance is not { } camera)
        {
            then?.Invoke();
            return;
        }
        camera.canBreak = false;
        camera.RotateTowards(thing, marker);
        camera.onFinishRotate = () =>
        {
            camera.canBreak = false;
            then?.Invoke();
        };
    }

    public static void TurnToGate() => Gyro.instance?.RotateTowards(CampaignButton.instance?.Owner, GateMarker, gateMarkerScale);
    public static void MarkGate() => Gyro.instance?.Highlight(CampaignButton.instance?.Owner, GateMarker, gateMarkerScale);

    /// <summary>The hat shows, whatever its quest says. When the view has arrived it carries the player off.</summary>
    public static void TurnToHat()
    {
        if (ThingOf(EQuestType.MirelHat) is not { } hat) return;
        hat.overrideState = true;
        hat.Check();
        AllowDragging(false);
        TurnTo(EQuestType.MirelHat);
    }

    public static MapItem? ThingOf(EQuestType quest) => CitybuilderMapLogic.GetItemListener(quest)?.Get<MapItem>();

    public static void PointAtPotions(Action? then = null) => PointAtDock(PotionsButton.instance, nameof(PotionPopup), then);

    /// <summary>Nothing else may be pressed until the button's popup opens. The arrow stands where the tip would.</summary>
    public static void PointAtDock(StoryButton? button, string popup, Action? then)
    {
        if (button == null || Overlay.instance is not { } overlay) return;
        RemoveTip();
        Gyro.instance?.Highlight(button.Owner, ButtonMarker, buttonMarkerScale);
        overlay.SetUiTarget(button.Owner, button.GetType().Name, popup, () =>
        {
            overlay.onClose = null;
            Gyro.instance?.Highlight(null, Gyro.NoHighlight);
            ShowTip();
            then?.Invoke();
        }, TutorialArrowDirection.Top, null);
    }

    /// <summary>A part of the popup in which a lesson takes place.</summary>
    public static SceneObject? PartOfPopup(string name) =>
        IngamePopupGeneral.GetLastVisiblePopup() is { } popup ? PartOf(popup.Owner, name) : null;

    static SceneObject? PartOf(SceneObject whole, string name)
    {
        foreach (var child in whole.Children)
            if (child.Active && (child.Name == name ? child : PartOf(child, name)) is { } part) return part;
        return null;
    }

    /// <summary>A player who has closed the lesson's popup between two steps has ended the lesson.</summary>
    public static bool MayGoOnIn<T>(Overlay overlay) where T : IngamePopup
    {
        if (IngamePopupGeneral.GetLastVisiblePopup() is T { popupInHidingProcess: false }) return true;
        overlay.EndLesson();
        return false;
    }

    /// <summary>Until <see cref="ShowTip"/>, so that it does not tell of the next quest too early.</summary>
    public static void RemoveTip() => Destroy(Overlay.instance?.tooltip.Alive()?.Owner);
    public static void ShowTip() => Overlay.instance?.SpawnTooltip(null);

    /// <summary>For a beacon that was lit.</summary>
    public static void GiveSpark() => CitybuilderInterface.AddCollectible(CollectibleKind.MagicRealmToken, 1);

    /// <summary>The same, once the Guild keeps its tally.</summary>
    public static void TallySpark() => MainQuestWorldmapProgress.instance?.Increase();
}
