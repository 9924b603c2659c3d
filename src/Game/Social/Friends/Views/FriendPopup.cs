/*
 * Base for popups about one friend: ShowFriend keeps the friend for the subclass's later actions
 * and fills whichever of the photo and name parts the template has.
 */
namespace Mirelglow;

/// <summary>A popup about one friend, with their face and name.</summary>
public abstract class FriendPopup : IngamePopup
{
    public Sprite2DWidget? PhotoTexture;
    public SceneObject? Loading;
    public LabelWidget? FriendNameLabel;

    [NotStored] public FriendInfo? friendInfo;

    protected void ShowFriend(FriendInfo friend)
    {
        friendInfo = friend;
        friend.GetPhoto(Loading, PhotoTexture?.Owner, MonsterKind.None, FriendButton.PhotoSize, FriendButton.PhotoSize);
        FriendNameLabel?.Text = friend.ShownName;
    }
}
