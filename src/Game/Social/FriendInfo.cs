namespace Mirelglow;

public enum GenderKind { None = 0, Male = 1, Female = 2 }

/// <summary>A friend, or the player as friends see them.</summary>
public sealed class FriendInfo : RequestDecoder<FriendInfo>
{
    [Json] public string? uid, name, lastName, photo;
    [Json] public bool online;
    [Json] public GenderKind gender;
    /// <summary>Something was just sent: nothing more until the server's next list.</summary>
    [Json] public bool DenyRequest;
    /// <summary>Fetched when somebody wants to know.</summary>
    public FriendInfoResponse? friendInfoResponse;

    public bool CanRequest(GiftType giftType) => !DenyRequest;

    /// <summary>Answers with the friend's progress. Not built yet: it asks no server for what it doesn't know.</summary>
    public void GetAdditionalData(Action<FriendInfoResponse?, FriendInfo> callback, bool forced, bool debug)
    {
        if (friendInfoResponse != null) callback(friendInfoResponse, this);
    }
}

/// <summary>A friend's progress.</summary>
public sealed class FriendInfoResponse : IRecord
{
    [Json] public string? name, lastName;
    [Json] public int livesAmount, rating = 1200;
    [Json] public bool online;
    [Json] public LevelsStatus? campaigns;
}
