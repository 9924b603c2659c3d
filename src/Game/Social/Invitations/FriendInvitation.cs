namespace Mirelglow;

/// <summary>A friend whom the player has invited.</summary>
public sealed class FriendInvitation : IRecord
{
    /// <summary>Ticks of the local time.</summary>
    [Json] public long invitedOn;
    [Json] public string? uid;

    public FriendInvitation() { }

    public FriendInvitation(long ticks, string uid)
    {
        invitedOn = ticks;
        this.uid = uid;
    }
}
