namespace Mirelglow;

/// <summary>A friend to pick from a list.</summary>
public class FriendButton : Component
{
    [NotStored] public FriendInfo? friendInfo;

    public void SetFriendInfo(FriendInfo? friend, MonsterKind monster, int width, int height) => friendInfo = friend;
}
