namespace Mirelglow;

/// <summary>A friend to pick from a list. Not built yet: it shows the name, and nothing else of them.</summary>
public class FriendButton : Component
{
    public LabelWidget? FriendFullNameLabel;
    [NotStored] public FriendInfo? friendInfo;

    public void SetFriendInfo(FriendInfo? friend, MonsterKind monster, int width, int height)
    {
        friendInfo = friend;
        FriendFullNameLabel?.Text = $"{friend?.name} {friend?.lastName}".Trim();
    }
}
