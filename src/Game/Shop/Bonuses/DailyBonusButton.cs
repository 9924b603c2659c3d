using System.Numerics;

namespace Mirelglow;

/// <summary>What a day of the calendar shows in one of its states.</summary>
[Data]
public sealed class CustomDailyBonusButtonPrefab
{
    public WidgetState state;
    public required SceneObject prefab;
}

/// <summary>A day of the calendar, with what it gives.</summary>
public sealed class DailyBonusButton : Component
{
    /// <summary>From 0.</summary>
    public int day;
    public LabelWidget? label, dayNumberLabel;
    /// <summary>Copied for each reward.</summary>
    public SpriteWidget? icon;
    /// <inheritdoc cref="icon"/>
    public LabelWidget? labelCount;
    /// <summary>Of a pack's members from the first; all further ones lie on the last.</summary>
    public List<Vector3> offsets = [new(0, 0, 0), new(75, -15, 0), new(-60, -45, 0)];

    /// <summary>Past days are Normal, today is Active, days to come are Passive: by an object for each, or else by the texture.</summary>
    public List<CustomDailyBonusButtonPrefab> customButtonStates = [];
    public TextureStates? texture;

    SceneObject Card => texture?.Owner ?? Owner;

    /// <param name="cfg">None for the game's own calendar. A day that it lacks is hidden.</param>
    public void SetConfig(DailyBonusConfig? cfg)
    {
        var bonus = DailyBonusConfig.DayOf(cfg, day);
        Owner.Active = bonus != null;
        if (bonus == null) return;
        foreach (var (index, reward) in bonus.GetRewardsArray().Index())
        {
            if (Copy(icon, index) is { } picture && RewardHelper.GetSharpestSpriteName(reward) is { Length: > 0 } sprite)
                picture.SpriteName = sprite;
            Copy(labelCount, index)?.Text = RewardHelper.GetRewardAmount(reward);
        }
        icon?.Owner.Active = false;
        labelCount?.Owner.Active = false;
        label?.Text = RewardHelper.GetRewardName(bonus, icons: true, addAmount: true);
        dayNumberLabel?.Text = Localization.Get($"Daily{day + 1}day");
    }

    T? Copy<T>(T? pattern, int index) where T : Widget
    {
        if (pattern == null) return null;
        var copy = AddChild(Card, pattern);
        copy.Owner.LocalPosition = pattern.Owner.LocalPosition + offsets[Math.Min(index, offsets.Count - 1)];
        return copy;
    }

    public void SetPastDesign() => SetDesign(WidgetState.Normal);
    public void SetTodaysDesign() => SetDesign(WidgetState.Active);
    public void SetFutureDesign() => SetDesign(WidgetState.Passive);

    void SetDesign(WidgetState state)
    {
        foreach (var look in customButtonStates)
            look.prefab.Active = customButtonStates.Exists(other => other.prefab == look.prefab && other.state == state);
        if (customButtonStates.Count == 0) texture?.SetState(state, check: false);
        Card.Child("TodayGlow")?.Active = state == WidgetState.Active;
    }
}
