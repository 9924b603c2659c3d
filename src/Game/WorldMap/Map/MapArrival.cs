using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// What has happened since the player last saw this place: it heals beside the levels that were won, and Mirel walks on.
/// It is only a show: the map can be used from its first frame.
/// </summary>
[HookOrder(1100)]
public sealed class MapArrival : Component
{
    const float SecondsUnderCover = 1.2f, SecondsToLook = 0.2f;

    /// <summary>From her feet: a button whose middle lies in here is hidden by her.</summary>
    static readonly Rect covered = Rect.Between(new(-0.66f, -0.2f), new(0.78f, 1.8f));
    static readonly Vector2 skirt = new(0, 0.4f), head = new(0, 1.2f);

    sealed class Memory
    {
        public readonly Dictionary<Campaign, int> LevelsWon = [];
        public Campaign LastPlace;
    }

    public required PlaceMap placeMap;
    public required MapWalker mirel;

    /// <summary>Tells the place's name to a player who comes from another.</summary>
    public required PlaceBanner banner;

    /// <summary>Flies up where Mirel arrives.</summary>
    public SceneObject? sparksPrefab;
    public AudioClip? healingSound, arrivalSound;

    /// <summary>Where her feet may be, from the middle of a button and from the foot of the gate; the best first.</summary>
    public Vector2[] besideLevel = [new(0, 0.46f), new(-0.92f, -0.14f), new(0.84f, -0.14f)],
        besideGate = [new(-0.8f, -0.6f), new(0.8f, -0.6f)];

    PlaceView Place => placeMap.place;

    int LevelsWon =>
        Enumerable.Range(1, Place.LevelCount).TakeWhile(level => ProgressLogic.IsLevelCompleted(placeMap.campaign, level)).Count();

    protected override void OnSceneStart()
    {
        var memory = Host.Current.State<Memory>();
        var campaign = placeMap.campaign;
        int won = LevelsWon;
        bool isKnown = memory.LevelsWon.TryGetValue(campaign, out int wonBefore);
        if (!isKnown) wonBefore = won;
        float delay = PreloadScreen.IsShown() ? SecondsUnderCover : SecondsToLook;
        if (memory.LastPlace != campaign) banner.Show(delay, isLow: won == Place.LevelCount);
        memory.LevelsWon[campaign] = won;
        memory.LastPlace = campaign;

        if (won > wonBefore) StartRoutine(HealRoutine(won, delay));
        else Place.Show(won);
        mirel.Owner.Active = IsHere(won);
        if (!mirel.Owner.Active) return;
        if (won > wonBefore) StartRoutine(CelebrateRoutine(won, delay));
        else if (won == 0 && !isKnown && Place.TryAnchor("previous", out var entrance))
            StartRoutine(WalkRoutine(new(entrance, default), Stop(1), delay));
        else mirel.Stand(Stop(won + 1));
    }

    // At the gate she waits until the first level behind it is won.
    bool IsHere(int won) => won < Place.LevelCount
        ? ProgressLogic.IsCampaignUnlocked(placeMap.campaign)
        : The.campaignSetup.GetNextCampaign(placeMap.campaign) is var next
            && (next == Campaign.None || !ProgressLogic.IsLevelCompleted(next, 1));

    /// <summary>Where her skirt and her head are once she has arrived.</summary>
    public Vector2[] Figure()
    {
        var (onRoad, aside) = Stop(LevelsWon + 1);
        return [onRoad + aside + skirt, onRoad + aside + head];
    }

    /// <summary>Past the last level comes the gate.</summary>
    RoadStop Stop(int level) =>
        level <= Place.LevelCount ? StopAt(Place.Level(level), besideLevel) : StopAt(Place.Anchor("next"), besideGate);

    RoadStop StopAt(Vector2 onRoad, Vector2[] choices)
    {
        var others = Enumerable.Range(1, Place.LevelCount).Select(Place.Level).Where(level => level != onRoad).ToList();
        return new(onRoad, choices.MinBy(aside => others.Count(level => covered.Contains(level - onRoad - aside))));
    }

    IEnumerator HealRoutine(int level, float delay)
    {
        Place.Heal(level, float.PositiveInfinity);
        yield return InViewRoutine(delay);
        Place.Heal(level);
    }

    // The story often speaks as soon as the map opens, and would hide what the win has brought.
    static IEnumerator InViewRoutine(float delay)
    {
        yield return Wait.For(delay);
        yield return Wait.Until(static () => !IngamePopupGeneral.PopupsShown());
    }

    IEnumerator CelebrateRoutine(int level, float delay)
    {
        var map = placeMap.map;
        var button = map.GetLevelButtonList()[level - 1]!.Owner;
        // The gate may be far: the view begins where the place heals, and goes along with Mirel.
        bool isLast = level == Place.LevelCount;
        if (isLast) map.JumpToObject(button);
        var view = map.GetCurrentPosAbsolute();
        mirel.Stand(Stop(level));
        yield return InViewRoutine(delay);
        SoundUtils.PlaySound(healingSound);
        ValueTween.PunchScale(button, new Vector3(0.5f), PlaceView.HealSeconds);
        yield return Wait.For(PlaceView.HealSeconds);
        bool isViewFree = map.GetCurrentPosAbsolute() == view && !map.pressed
            && Gyro.instance is not ({ rotateToItem: true } or { canBreak: false });
        if (isLast && isViewFree) map.ScrollToObject(placeMap.gate.Owner);
        yield return WalkRoutine(Stop(level), Stop(level + 1), 0);
    }

    IEnumerator WalkRoutine(RoadStop from, RoadStop to, float delay)
    {
        mirel.Stand(from);
        yield return Wait.For(delay);
        yield return mirel.WalkRoutine(from, Place.Road(from.OnRoad, to.OnRoad), to);
        SoundUtils.PlaySound(arrivalSound);
        if (sparksPrefab != null) Spawn(sparksPrefab, Owner, new Vector3(to.OnRoad, 0), Quaternion.Identity);
    }
}
