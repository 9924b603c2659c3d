namespace Mirelglow;

/// <summary>
/// A line of the long list of people to invite. The list moves its few lines round and reports their clicks; its
/// <see cref="RecycledList.Fill"/> is <see cref="Fill"/>.
/// </summary>
public sealed class InfiniteItemBehavior : Component
{
    /// <summary>Shows the line's number.</summary>
    public LabelWidget? label;
    public required FriendButton friendButton;

    [NotStored] public int itemDataIndex;

    public static void Fill(SceneObject item, int index) => item.Get<InfiniteItemBehavior>()?.SetIndex(index);

    public void SetIndex(int index)
    {
        itemDataIndex = index;
        label?.Text = $"{index + 1})";
        if (Friends.GetInvitableFriends()?.ElementAtOrDefault(index) is not { } friend) return;
        friendButton.InviteCallback = ConfirmInvitation;
        friendButton.SetFriendInfo(friend);
        friendButton.ManualStart();
    }

    static void ConfirmInvitation(FriendInfo friend) => SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.Mail, IconSize.Big),
        Localization.Get("InviteRequestConfirmPopupOneFriendTitle"),
        Localization.Format("InviteRequestConfirmPopupOneFriend", friend.ShownName),
        Localization.Get("InviteRequestConfirmPopupOneFriendConfirm"), () => Friends.InviteFriendsFromList([friend]),
        Localization.Get("InviteRequestConfirmPopupOneFriendCancel"), null);
}
