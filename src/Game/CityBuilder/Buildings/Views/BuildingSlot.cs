/*
 * Keeps the view of one village slot in line with the record stored under its slotId. SyncState
 * picks the view at scene start. Later StartConstruction makes the record and shows the site, and
 * OnConstructionDone replaces that with the building. Both views are made by Put and, when work
 * has just begun or ended, animated by Present. The progress bar, the icon and the flying reward
 * are separate objects that the slot creates and destroys itself.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A place of the village where a building can stand. It shows what the save says of its number: ruin, site or building.</summary>
public sealed partial class BuildingSlot : Component
{
    const float TooltipSeconds = 4, TooltipRise = 0.25f, LeastFlightSeconds = 1.5f, FlightSpeed = 14;

    public int slotId;
    /// <summary>Only the first is offered.</summary>
    public List<BuildingKind> allowedBuildings = [];
    /// <summary>The total number of the level from which it may be built on.</summary>
    public int minGameLevelUnlocked;

    /// <summary>The ruin, and the mark over it that says that work may begin.</summary>
    public SceneObject? preview, invitation;
    /// <summary>Shown when work begins, and when it ends.</summary>
    public SceneObject? dustPrefab, cheerPrefab;
    public AudioClip? workSound, finishSound, arrivalSound;

    [NotStored] public BuildingKind buildingKind;
    [NotStored] public BuildingConstruction? buildingConstruction;
    [NotStored] public Building? building;
    [NotStored] public ProgressBarRadial? progressBar;
    [NotStored] public SceneObject? icon;

    /// <summary>
    /// The number the bar shows now. It goes back to -1 with each new bar, so that the first count
    /// is drawn even if it equals the last one of the old bar.
    /// </summary>
    int shownSeconds = -1;
    /// <summary>
    /// Set when construction ends and cleared by AddBuilding, so the cheer comes once and not for
    /// buildings that were finished before the scene began.
    /// </summary>
    bool isJustFinished;

    static GamePrefabsCitybuilder? Library => GamePrefabsCitybuilder.instance;
    BuildingProgress? Record => The.buildingManager.GetBuildingProgress(slotId);

    protected override void OnCreated() => The.buildingManager.RegisterSlot(this);
    protected override void OnDestroyed() => The.buildingManager.UnregisterSlot(this);
    protected override void OnSceneStart() => SyncState();

    public void SyncState()
    {
        if (Record is not { } record)
        {
            invitation?.Active = IsRequiredGameLevelIsReached();
            return;
        }
        buildingKind = record.buildingKind;
        HideBuildingPreview();
        // Every state but Construction, Removed included, takes the path of the finished building.
        if (record.state == BuildingStateKind.Construction) AddBuildingConstruction();
        else AddBuilding();
        InitProcessor(record);
    }

    public void InitProcessor(BuildingProgress record) =>
        The.buildingSetup.GetBuildingConfig(buildingKind)?.buildingProcessor?.Init(slotId, record.buildingKind);

    /// <summary>Takes the price, without asking whether the player has it.</summary>
    public void StartConstruction(BuildingKind newBuildingKind)
    {
        // Refused before InitBuildingProgress, so an occupied slot gets no new record.
        if (building != null)
        {
            Logger.e(LogPrefixKind.CityBuilder,
                $"BuildingSlot.CreateBuilding: building {building.buildingKind} already constructed at {slotId}");
            return;
        }
        if (The.buildingManager.InitBuildingProgress(slotId, newBuildingKind) is not { } record) return;
        if (record.state == BuildingStateKind.Construction)
        {
            // Reads the buildingKind field, which this method does not set: it comes from the
            // record through OnStateChange or SyncState.
            AddBuildingConstruction();
            Present(buildingConstruction, dustPrefab, workSound);
        }
        InitProcessor(record);
    }

    public void OnStateChange(BuildingStateKind newState, BuildingStateKind oldState)
    {
        // Keeps the former kind if there is no record.
        buildingKind = Record?.buildingKind ?? buildingKind;
        // Added with |= so that a further state change before AddBuilding does not lose the cheer.
        isJustFinished |= newState == BuildingStateKind.ConstructionDone;
    }

    public void OnConstructionDone()
    {
        RemoveBuildingConstruction();
        AddBuilding();
    }

    public void AddBuildingConstruction()
    {
        // Removing first lets a repeated call replace the site instead of stacking a second one.
        RemoveBuildingConstruction();
        buildingConstruction = Put(Library?.GetBuildingConstruction(buildingKind), "prefabConstruction");
        // A site exists only if Library gave its template, so Library is not null here.
        buildingConstruction?.Show(Library!.GetImageForSite(buildingKind));
    }

    public void AddBuilding()
    {
        RemoveBuilding();
        building = Put(Library?.GetBuilding(buildingKind), "prefab");
        if (isJustFinished) Present(building, cheerPrefab, finishSound);
        // Cleared even if no building could be made, so a later AddBuilding does not cheer late.
        isJustFinished = false;
    }

    public void RemoveBuildingConstruction()
    {
        // The view may already be gone with its scene, hence Alive(). The field is cleared in
        // either case.
        Destroy(buildingConstruction.Alive()?.Owner);
        buildingConstruction = null;
        HideProgress();
    }

    public void RemoveBuilding()
    {
        Destroy(building.Alive()?.Owner);
        building = null;
        HideProgress();
    }

    public void HideBuildingPreview()
    {
        preview?.Active = false;
        invitation?.Active = false;
    }

    /// <summary>
    /// Copies a template onto the slot. Without one it logs the role and returns null before hiding
    /// the ruin, so a failed StartConstruction does not leave the place bare.
    /// </summary>
    T? Put<T>(T? template, string role) where T : Component
    {
        if (template == null)
        {
            Logger.e(LogPrefixKind.CityBuilder, $"No {role} for building {buildingKind}");
            return null;
        }
        var copy = AddChild(Owner, template);
        HideBuildingPreview();
        // A highlight on this slot is shown again around the new copy, with the slot still as the
        // thing to tap.
        if (Highlighter.instance is { } highlighter && highlighter.IsSelectedClickable(Owner)) highlighter.Show(copy.Owner, Owner);
        return copy;
    }

    /// <summary>It springs up out of a cloud.</summary>
    void Present(Component? view, SceneObject? cloud, AudioClip? sound)
    {
        // Without a view there is neither cloud nor sound.
        if (view == null) return;
        if (cloud != null) AddChild(Owner, cloud);
        SoundUtils.PlaySound(sound);
        // Starts at 80% of the width and 30% of the height, then grows to full size in half a
        // second, overshooting a little.
        view.Owner.LocalScale = new Vector3(0.8f, 0.3f, 1);
        ValueTween.ScaleTo(view.Owner, Vector3.One, 0.5).Ease(ValueEase.BackOut);
    }

    public void ShowProgressGathering(float percent, int count) => building.Alive()?.ShowProgressGathering(percent, count);

    public void ShowProgressConstructingInTime(int secondsLeft)
    {
        // The bar is made at the first call that finds both the HUD and the library; until then
        // each call tries again.
        if (progressBar == null && WorldMapLogic.instance is { } hud && Library?.CreateProgressBarRadial() is { } made)
        {
            (progressBar, shownSeconds) = (made, -1);
            made.Init(hud.Owner, Owner);
        }
        if (progressBar == null) return;
        // It would stay sharp behind a popup, over a map that is blurred.
        progressBar.Owner.Active = !IngamePopupGeneral.PopupsShown();
        // Drawn only when the number changes, however often the timer calls.
        if (secondsLeft != shownSeconds) progressBar.ShowProgressInTime(shownSeconds = secondsLeft);
    }

    public void ShowProgressString(string text) => progressBar.Alive()?.ShowProgressString(text);

    public void HideProgress()
    {
        Destroy(progressBar.Alive()?.Owner);
        progressBar = null;
    }

    public void AddIcon(MapIconKind iconKind)
    {
        if (IsDestroyed) return;
        // The old icon goes first, so a slot wears one at most, and none if the library has no
        // icon for the kind.
        RemoveIcon(iconKind);
        if ((icon = Library?.CreateMapIcon(iconKind)) == null) return;
        icon.SetParent(Owner, keepWorld: false);
        // Half the height of the box above the slot's origin: a box 3 units high puts the icon at
        // 1.5.
        if (Get<BoxCollider>() is { } box) icon.LocalPosition = new Vector3(0, box.Size.Y / 2, 0);
    }

    /// <summary>Whichever it has.</summary>
    public void RemoveIcon(MapIconKind iconKind)
    {
        Destroy(icon);
        icon = null;
    }

    /// <summary>Says over the building what it has just given, and lets that fly into the bag.</summary>
    public void ShowTooltip(string text, CollectibleKind resource, int amount)
    {
        if (Library?.CreateInfoTooltip() is { } tooltip)
        {
            tooltip.InChildren<InfoTooltip>()?.InitTooltip(CitybuilderInterface.PreprocessText(text),
                new Vector3(0, TooltipRise, 0), TooltipSeconds);
            tooltip.Get<FollowWorldTarget>()?.BeginFollow(Owner);
            tooltip.LocalAngles = Vector3.Zero;
            tooltip.LocalScale = Vector3.One;
        }
        if (Library?.GetWarehousePosition() is { } bag && Library.CreateResourceImage(resource) is { } picture)
            StartRoutine(FlyRoutine(picture, bag));
    }

    IEnumerator FlyRoutine(SceneObject picture, SceneObject bag)
    {
        var start = picture.Position = Owner.Position;
        // Distance by speed, but with a lower limit: 28 units take 2 seconds, while 7 units would
        // take 0.5 and are held to 1.5. Fixed at the start, even if the target moves later.
        float seconds = Math.Max(LeastFlightSeconds, Vector3.Distance(start, Target()) / FlightSpeed);
        picture.Get<Renderer>()?.Color = Color.White.WithAlpha(0);
        // Fades in during the first tenth of the flight, from the zero alpha set just before.
        ValueTween.FadeTo(picture, 1, seconds / 10);
        for (float time = 0; time <= seconds;)
        {
            time += (float)Clock.ScaledDelta;
            // The share is capped at 1, because the last step may run past the end and would
            // overshoot the bag.
            picture.Position = Vector3.Lerp(start, Target(), Math.Min(1, time / seconds));
            yield return null;
        }
        Destroy(picture);
        SoundUtils.PlaySound(arrivalSound);
        // The bag may be hidden by the time the picture lands, and then it gives no answer.
        if (bag.ActiveInTree && bag.InChildren<SpriteWidget>() is { } look) UIUtils.AnimateGhost(look.Owner);

        // Anew in each frame: the map may be moving.
        Vector3 Target() => Camera.Main!.ScreenToWorld(GuiBase.GuiCamera!.WorldToScreen(bag.Position)) with { Z = Owner.Position.Z };
    }
}
