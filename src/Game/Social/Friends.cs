namespace Mirelglow;

/// <summary>The friends of the player. Without a network of friends there are none.</summary>
public static class Friends
{
    public static List<GiftResponse> currentGifts => [];
    public static int GiftCount => currentGifts.Count;
    public static GiftResponse? GetFirstGift() => currentGifts.FirstOrDefault();
    public static void RemoveFirstGift() { }

    /// <summary>The player's own record, once there is a partner service.</summary>
    public static FriendInfo? GetMyInfo() => null;
}
