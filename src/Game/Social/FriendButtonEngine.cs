namespace Mirelglow;

/// <summary>A friend's face beside a level. Not built yet: it knows its friend, and shows nothing of them.</summary>
public class FriendButtonEngine : CustomMapButton
{
    [NotStored] public FriendInfo? friendInfo;

    public void SetFriendInfo(FriendInfo newFriendInfo, MonsterKind fallbackFace, int photoW, int photoH) => friendInfo = newFriendInfo;
    public void Sync(FriendInfo info) => friendInfo = info;
    public override void OnMouseDownCustom() { }
}
