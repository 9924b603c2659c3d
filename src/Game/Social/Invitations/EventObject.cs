namespace Mirelglow;

/// <summary>Shows one kind of reward on a milestone of invitations, and hides where the reward is of another kind.</summary>
public abstract class EventObject : Component
{
    public abstract RewardType EventRewardType { get; }

    public abstract void SyncDetails(FriendEventConfig config);

    public void Sync(BonusKind eventType)
    {
        var config = FriendEventSetup.GetEventConfigs().GetValueOrDefault(eventType);
        if (config == null) Log.Warning("No event config for:" + EnumText.Name(eventType));
        Show(config);
    }

    public void Show(FriendEventConfig? config)
    {
        Owner.Active = config?.eventRewardType == EventRewardType;
        if (Owner.Active) SyncDetails(config!);
    }

    protected static string Amount(FriendEventConfig config) => "+" + Numbers.Write(config.rewardAmount);
}

public sealed class EventRubyObject : EventObject
{
    public required LabelWidget rubyAmount;

    public override RewardType EventRewardType => RewardType.RUBIES;
    public override void SyncDetails(FriendEventConfig config) => rubyAmount.Text = Amount(config);
}

public sealed class EventGoldObject : EventObject
{
    public required LabelWidget goldAmount;

    public override RewardType EventRewardType => RewardType.GOLD;
    public override void SyncDetails(FriendEventConfig config) => goldAmount.Text = Amount(config);
}

public sealed class EventStarObject : EventObject
{
    public required LabelWidget starAmount;

    public override RewardType EventRewardType => RewardType.STARS;
    public override void SyncDetails(FriendEventConfig config) => starAmount.Text = Amount(config);
}

public sealed class EventArtifactObject : EventObject
{
    public required LabelWidget artifactName, artifactAmount;
    public required SpriteWidget artifactIcon;

    public override RewardType EventRewardType => RewardType.ITEM;

    public override void SyncDetails(FriendEventConfig config)
    {
        string kind = EnumText.Name(config.artifactKind);
        artifactName.Text = Localization.Get(kind);
        artifactAmount.Text = Amount(config);
        artifactIcon.SpriteName = kind;
    }
}

public class EventSpellObject : EventObject
{
    public required LabelWidget spellName, spellAmount;
    public required SpriteWidget spellIcon;

    public override RewardType EventRewardType => RewardType.BOOSTER;

    public override void SyncDetails(FriendEventConfig config)
    {
        string kind = EnumText.Name(config.spellKind);
        spellName.Text = LanguageUtils.GetUnits(1, kind, null);
        spellAmount.Text = Amount(config);
        spellIcon.SpriteName = "Booster" + kind;
    }
}

/// <summary>A booster and rubies.</summary>
public sealed class EventRewardsPackObject : EventSpellObject
{
    public required LabelWidget rubyAmount;

    public override RewardType EventRewardType => RewardType.REWARDSPACK;

    public override void SyncDetails(FriendEventConfig config)
    {
        base.SyncDetails(config);
        rubyAmount.Text = Amount(config);
    }
}

public sealed class EventUnlimitedLivesObject : EventObject
{
    public required LabelWidget textLabel;

    public override RewardType EventRewardType => RewardType.UNLIMITED_LIVES;

    public override void SyncDetails(FriendEventConfig config) =>
        textLabel.Text = Localization.Format("EventUnlimitedLivesText", config.hours);
}
