using System.Numerics;

namespace Mirelglow;

/// <summary>The story's hand on the map's camera: it turns the view to what is talked about, marks it, and locks levels.</summary>
public sealed partial class Gyro : Component
{
    /// <summary>From this number on a highlight is none, and takes the last one away.</summary>
    public const int NoHighlight = 100;

    /// <summary>In place of a level's number: the one that the player has to win next.</summary>
    public const int NextLevel = -1;

    const int NextLevelHighlight = 1;
    const float HopHeight = 0.6f, HopSeconds = 0.9f;
    static readonly Vector3 usualScale = new(3, 3, 1);

    /// <summary>For flat maps: a turn scrolls to its item, and ends when the view has arrived.</summary>
    public bool scrollsFlatMap;

    /// <summary>The markers, by their number.</summary>
    public SceneObject[] highlights = [];
    [NotStored] public SceneObject? activeHighlight;

    /// <summary>The thing of the story to which the view turns, if it is one.</summary>
    [NotStored] public MapItem? item;
    [NotStored] public bool rotateToItem;

    /// <summary>The player may move the view. The end of a turn allows it again.</summary>
    [NotStored] public bool canBreak = true;

    /// <summary>Runs once, when the turn ends.</summary>
    [NotStored] public Action? onFinishRotate;

    // A scroll begins in the frame step: the story asks for it before the map has been measured and has found the player.
    SceneObject? scrollTarget;
    ValueTween? hop;

    /// <summary>None on maps without such a camera.</summary>
    public static Gyro? instance => Current<Gyro>.Value;

    static bool IsMapFlat => CampaignMapEngine.instance is { mapVolume: MapVolume._2D };
    static List<LevelButtonNewLoaderEngine> Loaders => CampaignMapEngine.instance?.AllInLevels<LevelButtonNewLoaderEngine>() ?? [];

    protected override void OnAttached() => Current<Gyro>.Value = this;

    protected override void OnFrame()
    {
        if (scrollsFlatMap) Scroll();
        else Rotate();
    }

    /// <param name="level">Its number within the campaign, or <see cref="NextLevel"/>.</param>
    public void LevelFocus(int level, int highlight, Vector3 scale = default, Vector3 pos = default, Quaternion rot = default)
    {
        if (GetLevelButtonGo(level) is not { } button) return;
        if (scale == Vector3.Zero) scale = usualScale;
        if (level == NextLevel) highlight = NextLevelHighlight;
        if (IsMapFlat && !scrollsFlatMap) Highlight(button, highlight, scale, pos, rot);
        else RotateTowards(button, highlight, scale, pos, rot);
    }

    /// <summary>None while the levels are hidden.</summary>
    public SceneObject? GetLevelButtonGo(int level)
    {
        int? index = level == NextLevel ? ProgressLogic.GetCurrentLevelAndCampaign()?.levelIndex : level;
        return Loaders.Find(loader => loader.Owner.ActiveInTree && loader.levelIndex == index)?.levelButton.Alive()?.Owner;
    }

    /// <summary>Puts a marker on the item; there is never more than one.</summary>
    public void Highlight(SceneObject? item, int highlight, Vector3 scale = default, Vector3 pos = default, Quaternion rot = default)
    {
        RemoveHighlight();
        if (item == null || highlight >= NoHighlight || highlights.ElementAtOrDefault(highlight) is not { } marker) return;
        activeHighlight = AddChild(item, marker);
        activeHighlight.LocalPosition = pos;
        activeHighlight.LocalRotation = rot == default ? Quaternion.Identity : rot;
        activeHighlight.LocalScale = scale == Vector3.Zero && scrollsFlatMap ? usualScale : scale;
        activeHighlight.Active = true;
    }

    void RemoveHighlight()
    {
        Destroy(activeHighlight);
        activeHighlight = null;
    }

    public void RotateTowards(SceneObject? item, int highlight, Vector3 scale = default, Vector3 pos = default, Quaternion rot = default)
    {
        if (item == null) return;
        this.item = item.Get<MapItem>();
        if (scrollsFlatMap) scrollTarget = item;
        else BeginTurn(item);
        rotateToItem = true;
        Highlight(item, highlight, scale, pos, rot);
    }

    /// <summary>What the view turns to hops once it is there: it may have stood in sight all along.</summary>
    public void HopOnArrival()
    {
        if (scrollTarget.Alive() is not { } target || hop is { IsRunning: true }) return;
        onFinishRotate += () =>
        {
            var ground = target.LocalPosition;
            hop = ValueTween.Number(target, 0, HopHeight, HopSeconds,
                height => target.LocalPosition = ground + Vector3.UnitY * Math.Abs(height)).Ease(ValueEase.Punch);
        };
    }

    /// <summary>Ends a turn where it stands.</summary>
    public void StopRotate()
    {
        if (scrollsFlatMap && rotateToItem && CampaignMapEngine.instance is { } map) (map.scrollTo, map.velocity) = (null, Vector2.Zero);
        rotateToItem = false;
        canBreak = true;
        scrollTarget = null;
        t = 0;
        // Cleared first: the action may begin the next turn, with an action of its own.
        var finish = onFinishRotate;
        onFinishRotate = null;
        finish?.Invoke();
    }

    void Scroll()
    {
        if (!rotateToItem || IngamePopupGeneral.PopupsShown() || CampaignMapEngine.instance is not { } map) return;
        if (scrollTarget.Alive() is { } target)
        {
            map.scrollTo = null;
            map.ScrollToObject(target);
        }
        scrollTarget = null;
        if (map.scrollTo == null) Arrive();
    }

    void Arrive()
    {
        var reached = item;
        StopRotate();
        if (reached.Alive() is { forQuest: EQuestType.MirelHat } hat) hat.OnClose(EQuestType.MirelHat);
    }

    public SceneObject? GetInteractableObjectByCampaign(Campaign campaign, string? id = null) => WorldEffects.instance?.interactables
        .Find(thing => thing != null && thing.AvailableForCampaign(campaign) && (string.IsNullOrEmpty(id) || thing.rewardId == id))?.Owner;

    /// <summary>The level looks locked and takes no press until <see cref="UnlockLevel"/>.</summary>
    /// <param name="index">Its number within the campaign, or <see cref="NextLevel"/>.</param>
    public void LockLevel(int index)
    {
        RemoveHighlight();
        int? locked = index == NextLevel ? ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal)?.levelIndex : index;
        foreach (var loader in Loaders)
        {
            if (loader.levelButton.Alive() is not LevelButtonNewEngine button) continue;
            if (loader.levelIndex == locked) button.LvlAction += button.ManualDisable;
            button.ManualCheck();
        }
    }

    /// <param name="index">0 unlocks all.</param>
    public void UnlockLevel(int index)
    {
        foreach (var button in CampaignMapEngine.instance?.AllInLevels<LevelButtonNewEngine>() ?? [])
        {
            if (index == 0 || index == button.levelIndex) button.LvlAction = null;
            button.ManualCheck();
        }
    }
}
