/*
 * Plays the opening of a daily present and the flight of its rewards, without paying anything
 * itself. ShowPopup picks the present for the day and starts ShowRoutine, which waits, opens the
 * lids and starts one FlightRoutine for each reward, a little apart. The flights count themselves
 * in and out through the field flying, and ShowRoutine closes the popup once it is back at zero.
 * The waits run in real time.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The day's present opens, and what was in it flies to its counters. It is only a show, and ends by itself or at a press.</summary>
public sealed class DailyBonusCollectPopup : IngamePopup
{
    /// <summary>
    /// Days count from 0, so this is the seventh.
    /// </summary>
    const int BigDay = 6;
    const float SecondsToArrive = 0.3f, RiseSeconds = 0.3f, SecondsApart = 0.2f, SecondsToLook = 2,
        FlightSeconds = 0.5f, SecondsBeforeEnd = 0.5f;

    /// <summary>Where the rewards rise to, from the first; all further ones go with the last.</summary>
    static readonly Vector3[] rises = [new(0, 250, 0), new(130, 230, 0), new(-130, 230, 0)];
    static readonly Vector3 boostersGoal = new(0, 600, 0);

    /// <summary>Copied for each reward. Its child "Count" tells how many.</summary>
    public SpriteWidget? icon;
    public required SceneObject iconParent;
    public SceneObject? particles;
    /// <summary>The present of an ordinary day, and that of the seventh.</summary>
    public SceneObject? normalDayPrefab, bigDayPrefab;
    /// <summary>Go when the present opens.</summary>
    public List<SceneObject> lids = [];
    public AnimationCurve? rewardFlyCurve;
    /// <summary>Seconds.</summary>
    public float delayBeforeRewards = 1;
    public AudioClip? openingSound, arrivalSound;

    /// <summary>
    /// Only changes the amount written beside each reward; the second payment is made by
    /// DailyBonusPopup.PayAgain.
    /// </summary>
    [NotStored] public bool doubleReward;
    /// <summary>
    /// Flights begun and not yet landed.
    /// </summary>
    int flying;

    /// <param name="bonusResponse">None for the game's own calendar.</param>
    public static void ShowPopup(DailyBonusConfig? bonusResponse, int day, Action? onCloseAction, bool doubleReward)
    {
        // Without this popup onCloseAction has already run, so the next bonus isn't held up.
        if (BonusPopup.Take<DailyBonusCollectPopup>(onCloseAction) is not { } popup) return;
        popup.doubleReward = doubleReward;
        popup.particles?.Active = false;
        popup.normalDayPrefab?.Active = day < BigDay;
        popup.bigDayPrefab?.Active = day == BigDay;
        popup.StartAnimation();
        // A day that gives nothing becomes an empty list: the present still opens, nothing flies,
        // and the popup closes by itself.
        popup.StartRoutine(popup.ShowRoutine(DailyBonusConfig.DayOf(bonusResponse, day)?.GetRewardsArray() ?? []));
    }

    protected override void ManualUpdate()
    {
        // A press counts only on the topmost popup and while disableCollider exists and is
        // inactive.
        if (Pointer.WentDown() && IsOnTop && disableCollider is { Active: false }) Close();
    }

    IEnumerator ShowRoutine(List<Reward> rewards)
    {
        float untilOpen = SecondsToArrive + delayBeforeRewards;
        // Keeps the counters from showing the new amount before the first reward lands: with the
        // default delay 1.3 + 0.3 + 2 + 0.5 = 4.1 seconds.
        foreach (var reward in rewards) RewardFlight.HoldCounters(reward, untilOpen + RiseSeconds + SecondsToLook + FlightSeconds);
        yield return Wait.ForReal(untilOpen);
        particles?.Active = true;
        SoundUtils.PlaySound(openingSound);
        foreach (var lid in lids) Blow(lid);
        // Without a template no flight starts. A fourth reward, index 3, takes the last rise,
        // index 2.
        for (int i = 0; i < rewards.Count && icon != null; i++)
        {
            StartRoutine(FlightRoutine(rewards[i], icon, rises[Math.Min(i, rises.Length - 1)]));
            yield return Wait.ForReal(SecondsApart);
        }
        while (flying > 0) yield return null;
        // Three rewards start at 1.3, 1.5 and 1.7 seconds; the last lands at 4.5, so the popup
        // closes at about 5.
        yield return Wait.ForReal(SecondsBeforeEnd);
        CloseOnceOnTop();
    }

    static void Blow(SceneObject lid)
    {
        // The lid moves left and up, turns and fades, all within the same 0.3 seconds.
        ValueTween.MoveBy(lid, new Vector3(-210, 60, 0), RiseSeconds).RealTime().Ease(ValueEase.QuadOut);
        ValueTween.RotateBy(lid, new Vector3(0, 0, 50), RiseSeconds).RealTime();
        TweenAlpha.Begin(lid, RiseSeconds, 0).Method = EaseMethod.EaseIn;
    }

    IEnumerator FlightRoutine(Reward reward, SpriteWidget pattern, Vector3 rise)
    {
        flying++;
        var picture = AddChild(iconParent, pattern);
        var flier = picture.Owner;
        picture.SpriteName = RewardHelper.GetSharpestSpriteName(reward);
        flier.Child("Count")?.Get<LabelWidget>()?.Text = RewardHelper.GetRewardAmount(reward.rewardType, reward.amount, doubleReward);
        flier.Active = true;
        // The copy has another parent than the template may have, so its place is set by hand; it
        // then grows from nothing while it rises.
        flier.LocalPosition = pattern.Owner.LocalPosition;
        flier.LocalScale = Vector3.Zero;
        TweenPosition.Begin(flier, RiseSeconds, flier.LocalPosition + rise).Method = EaseMethod.EaseOut;
        TweenScale.Begin(flier, RiseSeconds, Vector3.One).Method = EaseMethod.EaseOut;
        yield return Wait.ForReal(RiseSeconds + SecondsToLook);

        // The goal is worked out only now, so a counter that moved during the wait is still hit.
        var flight = TweenPosition.Begin(flier, FlightSeconds, GoalOf(reward));
        flight.Method = EaseMethod.Linear;
        flight.Curve = rewardFlyCurve;
        TweenScale.Begin(flier, FlightSeconds, Vector3.Zero).Method = EaseMethod.EaseIn;
        yield return Wait.ForReal(FlightSeconds);
        SoundUtils.PlaySound(arrivalSound);
        Destroy(flier);
        // Must be reached for each flight, or ShowRoutine would wait forever.
        flying--;
    }

    Vector3 GoalOf(Reward reward)
    {
        var counter = reward.rewardType switch
        {
            RewardType.RUBIES => GuiBase.GetResourceListener(ResourceType.Ruby),
            RewardType.LIFE or RewardType.UNLIMITED_LIVES => GuiBase.GetResourceListener(ResourceType.Life),
            _ => null,
        };
        // Fliers are children of iconParent, so the counter's position is turned into its local
        // space and flattened to Z 0. Without a counter, boosters leave upwards and other rewards
        // go to the parent's origin.
        return counter != null ? iconParent.ToLocal(counter.Position) with { Z = 0 }
            : reward.rewardType == RewardType.BOOSTER ? boostersGoal : Vector3.Zero;
    }
}
