namespace Mirelglow;

/// <summary>Leads to the rewards for invitations. Not built yet: it only tells those who listen that the friends have changed.</summary>
public sealed class InviteEventButton : Component
{
    sealed class Listeners
    {
        public Action? ChangeState;
    }

    public static event Action? onChangeState
    {
        add => Host.Current.State<Listeners>().ChangeState += value;
        remove => Host.Current.State<Listeners>().ChangeState -= value;
    }

    public static void SyncAll() => Host.Current.State<Listeners>().ChangeState?.Invoke();
}
