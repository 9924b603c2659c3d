namespace Mirelglow;

/// <summary>
/// Stands where a network's dialog would: it shows a post or an invitation with its picture, for the player to copy. It sends nothing.
/// </summary>
public sealed class PostcardPopup : IngamePopup
{
    public required LabelWidget caption, message;
    public required SpriteWidget emblem;
    /// <summary>Those of a won level, in place of the emblem.</summary>
    public List<SpriteWidget> stars = [];
    public required CopyButton copy;

    public static void ShowPost(ShareObject post) => Show(null, popup =>
    {
        bool isWin = post.type == ShareActionTypes.Win;
        popup.Fill(isWin ? Localization.Format("LevelCompleted", post.name) : post.title, post.message, isWin ? "" : post.emblem);
        int won = int.TryParse(post.GetArrData("starCountAmount"), out int count) ? count : 0;
        foreach (var (index, star) in popup.stars.Index()) star.SpriteName = index < won ? "star-big" : "star-big-passive";
    });

    /// <param name="friends">They count as invited once the player has copied the words.</param>
    public static void ShowInvitation(List<FriendInfo>? friends, Action? onClose) => Show(onClose, popup =>
    {
        popup.Fill(Localization.Get("InvitationCaption"), Localization.Format("InvitationMessage", The.config.appName), "icon-mail-big");
        if (friends is { Count: > 0 }) popup.copy.Copied = () => NoteInvited(friends);
    });

    static void Show(Action? onClose, Action<PostcardPopup> fill)
    {
        if (!PrefabLibrary.TryShow(onClose, fill)) onClose?.Invoke();
    }

    static void NoteInvited(List<FriendInfo> friends)
    {
        foreach (string uid in friends.Select(friend => friend.uid).OfType<string>())
            The.progress?.InvitedFriends[uid] = new FriendInvitation(Timestamp.Now.Utc.Ticks, uid);
        Saves.SaveProgress();
        InviteEventButton.SyncAll();
    }

    void Fill(string heading, string words, string picture)
    {
        (caption.Text, message.Text) = (heading, words);
        copy.Text = Font.Writing.WithDigits(words) + (StorePage.Address is { } page ? $"\n{page}" : "");
        emblem.Owner.Active = picture != "";
        if (picture != "") emblem.SpriteName = picture;
        foreach (var star in stars) star.Owner.Active = picture == "";
    }
}
