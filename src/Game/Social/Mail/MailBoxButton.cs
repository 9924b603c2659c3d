/*
 * Shows one mailbox letter as a row and handles the clicks on it. SetItem must come first: it
 * stores the letter, then fills in the sender, picture, words and rewards. Accepting is handed to
 * the popup, while Decline takes the letter out of the mailbox itself and then tells the mail
 * listeners, which include the popup. Words for letters about buildings come from handlers that
 * other code adds to two static events, shared by the rows of a host.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>One letter of the open mailbox.</summary>
public sealed class MailBoxButton : Component
{
    /// <summary>Gives the words of a letter about a building.</summary>
    public delegate string ItemText(MailBoxButton button, MailboxItem item, FriendInfo friendInfo);

    const float SlideSeconds = 0.2f;
    const int LongestMessage = 160;

    sealed class Writers
    {
        public ItemText? Request, Response;
    }

    public required LabelWidget message;
    /// <summary>The sender.</summary>
    public FriendButton? friendButton;
    /// <summary>What the letter is about, and how many.</summary>
    public SpriteWidget? icon;
    public LabelWidget? count;
    /// <summary>Declines.</summary>
    public Button? close;
    public Toggle? toggle;
    /// <summary>A reward with its label: copies of it fill the grid.</summary>
    public SpriteWidget? smallButton;
    public Grid? smallPanel;
    /// <summary>So much of the message's height goes to the rewards, when there are any.</summary>
    public int rewardsHeight;
    public MailBoxPopup? popup;
    /// <summary>Icons are fitted into a square of this side.</summary>
    public int MaxSpriteDimension = 65;
    public bool acceptOnClick;

    /// <summary>
    /// Unset until SetItem runs; MailBoxPopup matches its rows to the mailbox by this letter.
    /// </summary>
    MailboxItem item = null!;

    public static event ItemText? OnItemRequest { add => Shared.Request += value; remove => Shared.Request -= value; }
    public static event ItemText? OnItemResponse { add => Shared.Response += value; remove => Shared.Response -= value; }

    static Writers Shared => Host.Current.State<Writers>();

    public bool Selected { get => toggle?.Value ?? false; set => toggle?.Value = value; }

    /// <summary>It is moving up under a finger that meant the letter before it.</summary>
    bool IsSliding => Get<TweenPosition>() is { Enabled: true };

    public MailboxItem GetMailboxItem() => item;

    public void SetItem(MailboxItem? newItem)
    {
        // The row keeps whatever letter it had before.
        if (newItem == null)
        {
            Log.Error("Mailbox item is null :(");
            return;
        }
        item = newItem;
        close?.OnClick.Set(Decline);
        if (icon != null) Fit(icon, IconsHelper.Convert(item.type));
        var sender = item.IsFromGame ? FriendInfo.GetAdministratorUser("", item.sender) : Friends.GetSender(item.senderUid);
        SetFriendInfo(sender);
        smallButton?.Owner.Active = false;
        count?.Text = item.type == GiftType.LIFE ? "+1" : "";
        message.Text = Words(sender);
        // Comes last, because the rewards hide the icon and count set above and take their room
        // from the message.
        if (item.type == GiftType.MESSAGE) ShowRewards();
    }

    string Words(FriendInfo sender) => item.type switch
    {
        GiftType.LIFE => Localization.Format("ReceivedLifeMailbox", sender.ShownName),
        GiftType.GIFT => Localization.Format("SendMeALifeMailbox", sender.ShownName),
        GiftType.UNLOCK => Localization.Format("SendMeAKeyMailbox", sender.ShownName),
        GiftType.MESSAGE => Localization.Format("MailBoxGameMessage", sender.ShownName,
            ForeignText.Plain(item.message, LongestMessage) is { Length: > 0 } words ? words : Localization.Get("MailBoxPresent")),
        GiftType.ITEM_REQUEST => Shared.Request?.Invoke(this, item, sender) ?? "",
        GiftType.ITEM_RESPONSE => Shared.Response?.Invoke(this, item, sender) ?? "",
        _ => "",
    };

    void ShowRewards()
    {
        // Types unknown to the enum are dropped here, so GetRewardType below can't throw on them.
        // If none is left, the message keeps its full height.
        var known = item.items.FindAll(bonus => Enum.IsDefined(typeof(RewardType), bonus.type ?? ""));
        foreach (var bonus in known) AddSmallBonus(bonus.GetRewardType(), bonus.amount, bonus.item ?? "");
        if (known.Count == 0) return;
        // With a rewardsHeight of 40, a message 100 high shrinks to 60 and moves up by 20, which
        // keeps the top edge of a centred widget in place. Each call shrinks it again, so a row
        // should be given such a letter only once.
        message.Height -= rewardsHeight;
        message.Owner.LocalPosition += new Vector3(0, rewardsHeight / 2f, 0);
    }

    public void SetFriendInfo(FriendInfo newFriendInfo)
    {
        friendButton?.SetFriendInfo(newFriendInfo);
        friendButton?.ManualStart();
    }

    public void AddSmallBonus(RewardType rewardType, float amount, string item1)
    {
        if (smallButton == null || smallPanel == null) return;
        var reward = Spawn(smallButton, smallPanel.Owner);
        // SetItem has hidden the template, and Fit switches the copy on, or leaves it off when
        // there is no picture name.
        Fit(reward, IconsHelper.Convert(rewardType, item1));
        reward.InChildren<LabelWidget>(inactiveToo: true)?.Text = "+" + Numbers.Write(amount);
        icon?.Owner.Active = false;
        count?.Owner.Active = false;
        smallPanel.Reposition();
    }

    // The server may name a thing of which this version has no picture.
    void Fit(SpriteWidget picture, string spriteName)
    {
        picture.Owner.Active = spriteName != "";
        if (!picture.Owner.Active) return;
        picture.SpriteName = UIUtils.SpriteExists(picture, spriteName) ? spriteName : IconsHelper.Get(Icons.Gift, IconSize.Normal);
        var size = picture.NaturalSize;
        // Scales by the longer side and keeps the proportions: with a limit of 65, a picture of
        // 130 by 26 becomes 65 by 13. Smaller pictures grow to the limit too.
        if (size.X > 0) picture.Size = size * (MaxSpriteDimension / Math.Max(size.X, size.Y));
    }

    /// <param name="slides">It stands in the list already, and the gap before it closes.</param>
    public void SetPosition(Vector3 place, bool slides = false)
    {
        if (!slides) Owner.LocalPosition = place;
        else if (Owner.LocalPosition != place) TweenPosition.Begin(Owner, SlideSeconds, place).Method = EaseMethod.EaseOut;
    }

    public void AcceptSingle()
    {
        if (acceptOnClick && !IsSliding) popup?.AcceptSingle(this);
    }

    public void Decline()
    {
        // The sliding check stands first, so a click meant for another row removes nothing. A
        // letter that has already left the mailbox stops here, and its sender is not answered
        // twice.
        if (IsSliding || The.progress?.mailbox.RemoveByMailboxItem(item) != true) return;
        Owner.Active = false;
        GuiBase.UpdateResourceListeners(ResourceType.Mail, nameof(Decline));
        if (item.IsFromGame) return;
        bool isRequest = item.type is GiftType.GIFT or GiftType.UNLOCK;
        if (isRequest) Log.Info(item.type == GiftType.GIFT ? "Life request rejected" : "Unlock key request rejected");
        // Requests are turned down whoever sent them. Other letters, such as a life, are rejected
        // only if the sender is no longer a friend; from a friend they are just removed.
        if (isRequest || !Friends.FriendExists(item.senderUid)) Friends.RejectGiftRequest([Friends.GetSender(item.senderUid)], item.id);
    }
}
