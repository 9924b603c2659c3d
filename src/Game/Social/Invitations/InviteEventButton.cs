namespace Mirelglow;

/// <summary>One milestone of invitations: how many friends it takes, its reward, and the button that claims it.</summary>
public sealed class InviteEventButton : Component
{
    sealed class Listeners
    {
        public Action? ChangeState;
    }

    public BonusKind eventType;
    public required Button button;
    public LabelWidget? friendConditionLabel, claimButtonLabel;
    /// <summary>Shown once there are friends enough.</summary>
    public SceneObject? check;

    /// <summary>The friends, their timers or the invitations have changed.</summary>
    public static event Action? onChangeState
    {
        add => Host.Current.State<Listeners>().ChangeState += value;
        remove => Host.Current.State<Listeners>().ChangeState -= value;
    }

    public static void SyncAll() => Host.Current.State<Listeners>().ChangeState?.Invoke();

    protected override void OnCreated()
    {
        button.OnClick.Set(Claim);
        onChangeState += Sync;
        Sync();
    }

    protected override void OnDestroyed() => onChangeState -= Sync;

    public void Sync()
    {
        foreach (var view in Owner.AllInChildren<EventObject>(inactiveToo: true)) view.Sync(eventType);
        var config = FriendEventSetup.GetEventConfig(eventType);
        if (config != null) friendConditionLabel?.Text = Localization.Format("EventFriendCount", config.friendCount);
        bool isReceived = Saves.GetRewardStatus(eventType).IsReceived, isReached = config?.ConditionCompleted() == true;
        claimButtonLabel?.Text = Localization.Get(isReceived ? "ClaimEventBoussDone" : "ClaimEventBonus");
        check?.Active = isReceived || isReached;
        UIUtils.SetEnabled(button, isReached && !isReceived);
    }

    public void Claim()
    {
        if (FriendEventSetup.GetEventConfig(eventType) is { } config && config.ConditionCompleted()) Saves.ReceiveReward(config, eventType);
        Sync();
    }
}

/// <summary>Marks the button of an event, which has no behaviour of its own.</summary>
public sealed class EventButton : SimpleButton;
