namespace Mirelglow;

/// <summary>A friend whom the player has invited.</summary>
public sealed class FriendInvitation : IRecord
{
    /// <summary>Ticks, in UTC.</summary>
    [Json] public long invitedOn;
    [Json] public string? uid;

    public FriendInvitation() { }

    public FriendInvitation(long ticks, string uid)
    {
        invitedOn = ticks;
        this.uid = uid;
    }
}
