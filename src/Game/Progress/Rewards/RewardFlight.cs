using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// What was bought or won bursts out, hangs a moment and flies to its counter, over all popups. It is only a picture:
/// the caller hands the reward over, in the same frame.
/// </summary>
public sealed class RewardFlight : Component
{
    const string Template = "rewards/Flight";
    const float BurstSeconds = 0.35f, HangSeconds = 0.55f, FlightSeconds = 0.5f, SecondsApart = 0.06f, SecondsBetweenMembers = 0.45f;
    const float Spread = 120, Swing = 130, Rise = 220, SingleScale = 1.7f, ArrivalScale = 0.6f;
    const int MostIcons = 12;

    /// <summary>Copied for each that flies.</summary>
    public required SpriteWidget icon;
    public required LabelWidget amount;
    public required SceneObject light;
    public required AudioClip burstSound, rubySound, coinSound, lifeSound, otherSound;

    /// <summary>From the middle of the screen.</summary>
    public static void Start(Reward reward) => Start(reward, GuiBase.GetPopupParent()?.Position ?? default);

    /// <summary>The members of a pack go one after another.</summary>
    /// <param name="from">In the world of the interface.</param>
    /// <param name="to">In place of the reward's own counter.</param>
    public static void Start(Reward reward, Vector3 from, SceneObject? to = null)
    {
        if (GuiBase.GetPopupParent() is not { ActiveInTree: true } root) return;
        var members = reward.rewardType == RewardType.REWARDSPACK ? reward.GetRewardsArray() : [reward];
        members.RemoveAll(static member => RewardHelper.GetRewardSpriteName(member) == "");
        for (int i = 0; i < members.Count; i++)
        {
            var flight = AddChild(root, Assets.Load<RewardFlight>(Template)!);
            flight.Owner.Position = from;
            flight.StartRoutine(flight.FlightRoutine(members[i], to, i * SecondsBetweenMembers));
        }
    }

    /// <summary>Its counters show the old number for so many real seconds.</summary>
    public static void HoldCounters(Reward reward, float seconds)
    {
        foreach (var counter in CountersOf(reward)) (counter as ResourcesListenerSmall)?.Await(seconds);
    }

    IEnumerator FlightRoutine(Reward reward, SceneObject? to, float delay)
    {
        HoldCounters(reward, delay + HangSeconds + FlightSeconds);
        if (delay > 0) yield return Wait.ForReal(delay);
        var icons = Burst(reward);
        yield return Wait.ForReal(HangSeconds);

        // Only now: the popup that gave the reward may have been leaving with a counter of its own.
        to = to.Alive() ?? GoalOf(reward);
        ValueTween.ScaleTo(light, Vector3.Zero, BurstSeconds).RealTime().Ease(ValueEase.BackIn);
        foreach (var one in icons)
        {
            Fly(one.Owner, to, SoundOf(reward));
            yield return Wait.ForReal(SecondsApart);
        }
        TweenAlpha.Begin(amount.Owner, BurstSeconds, 0);
        yield return Wait.ForReal(FlightSeconds + SecondsApart);
        Destroy(Owner);
    }

    List<SpriteWidget> Burst(Reward reward)
    {
        SoundUtils.PlaySound(burstSound);
        amount.Text = RewardHelper.GetRewardAmount(reward) is [>= '0' and <= '9', ..] text
            ? "+" + text
            : "";
        PopUp(amount.Owner, 1);
        PopUp(light, 1);
        int count = IconCount(reward);
        var icons = new List<SpriteWidget>(count);
        for (int i = 0; i < count; i++)
        {
            var copy = AddChild(Owner, icon);
            copy.SpriteName = RewardHelper.GetSharpestSpriteName(reward);
            PopUp(copy.Owner, count == 1 ? SingleScale : 1);
            icons.Add(copy);
            if (count == 1) break;
            // As the seeds of a sunflower: close together, and never two in one place.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var place = new Vector3(cos, sin * 0.8f, 0) * Spread * MathF.Sqrt((i + 0.5f) / MostIcons);
            copy.Owner.LocalAngles = new Vector3(0, 0, -20 * cos);
            ValueTween.MoveTo(copy.Owner, place, BurstSeconds).RealTime().Ease(ValueEase.BackOut);
        }
        return icons;
    }

    static void PopUp(SceneObject part, float scale)
    {
        part.Active = true;
        part.LocalScale = Vector3.Zero;
        ValueTween.ScaleTo(part, new Vector3(scale, scale, 1), BurstSeconds).RealTime().Ease(ValueEase.BackOut);
    }

    /// <param name="to">Without one it rises and dwindles.</param>
    void Fly(SceneObject flier, SceneObject? to, AudioClip sound)
    {
        var start = flier.LocalPosition;
        var end = to != null ? Owner.ToLocal(to.Position) with { Z = 0 } : start + new Vector3(0, Rise, 0);
        var bend = Vector3.Lerp(start, end, 0.35f) + new Vector3(end.X > 0 ? -Swing : Swing, -Swing / 2, 0);
        float size = flier.LocalScale.X, lastSize = to != null ? ArrivalScale : 0;
        ValueTween.Number(flier, 0, 1, FlightSeconds, share =>
        {
            flier.LocalPosition = Calc.Arc(start, bend, end, share);
            flier.LocalScale = Vector3.One * float.Lerp(size, lastSize, share);
        }).RealTime().Ease(ValueEase.QuadIn).Then(() =>
        {
            SoundUtils.PlaySound(sound);
            if (to is { IsDestroyed: false, ActiveInTree: true } && to.Get<SpriteWidget>() != null)
                UIUtils.AnimateGhost(to, scaleFactor: 1.6f, time: 0.3f);
            Destroy(flier);
        });
    }

    /// <summary>More of a currency looks like more, but a thousand is no swarm.</summary>
    static int IconCount(Reward reward) => reward.rewardType switch
    {
        RewardType.RUBIES or RewardType.GOLD or RewardType.STARS or RewardType.LIFE or RewardType.BOOSTER =>
            (int)Math.Clamp(Math.Min(reward.amount, 1 + 1.2 * Math.Log2(Math.Max(1, reward.amount))), 1, MostIcons),
        _ => 1,
    };

    AudioClip SoundOf(Reward reward) => reward.rewardType switch
    {
        RewardType.RUBIES => rubySound,
        RewardType.GOLD or RewardType.STARS => coinSound,
        RewardType.LIFE or RewardType.UNLIMITED_LIVES => lifeSound,
        _ => otherSound,
    };

    static List<ResourcesListener> CountersOf(Reward reward)
    {
        ResourceType? kind = reward.rewardType switch
        {
            RewardType.RUBIES => ResourceType.Ruby,
            RewardType.GOLD => ResourceType.Gold,
            RewardType.STARS => ResourceType.Star,
            RewardType.LIFE or RewardType.UNLIMITED_LIVES => ResourceType.Life,
            _ => null,
        };
        return [.. GuiBase.ResourceListeners.OfType<ResourcesListener>()
            .Where(counter => counter.GetResourceType() == kind && counter.ActiveAndEnabled)];
    }

    /// <summary>The icon of the counter that the player sees; for things, their button or the bag.</summary>
    static SceneObject? GoalOf(Reward reward)
    {
        var top = IngamePopupGeneral.popups.FindLast(static popup => popup.IsActiveForMove());
        var counters = CountersOf(reward);
        if ((counters.Find(counter => counter.InParents<IngamePopupGeneral>() == top)
            ?? counters.Find(static counter => counter.InParents<IngamePopupGeneral>() == null)) is { } seen)
            return (seen as ResourcesListenerSmall)?.icon?.Owner ?? seen.Owner;
        if (reward.rewardType is not (RewardType.BOOSTER or RewardType.ITEM)) return null;
        return BoosterPanel.GetBoosterButton(reward.boosterType)?.Owner ?? Stage.First<InventoryButton>()?.Owner;
    }
}
