namespace Mirelglow;

/// <summary>The letters of the mailbox, newest first, to accept one by one or all at once.</summary>
public sealed class MailBoxPopup : IngamePopup, IResourcesListener
{
    const int FramesToSettle = 30;

    sealed class Listeners
    {
        public Action<MailboxItem>? ItemResponseAccepted;
    }

    /// <summary>Stays hidden; its copies go below <see cref="panel"/>.</summary>
    public required MailBoxButton buttonPrefab;
    public required SceneObject panel;
    /// <summary>As high as the letters that it opens with. It never follows them, or buttons would move under the pointer.</summary>
    public ListHeight? list;
    /// <summary>From row to row, and from column to column.</summary>
    public int paddingY = 160, paddingX = 544;
    public int columns = 1;
    public Toggle? selectAllButton;
    /// <summary>Accepts all, whatever is selected.</summary>
    public Button? acceptButton;
    /// <summary>Shown while the mailbox is empty, and while it is not.</summary>
    public SceneObject? noMessagesObject, messagesObject;

    /// <summary>From the top.</summary>
    [NotStored] public List<MailBoxButton> items = [];

    int settlingFrames, shownColumns;

    /// <summary>The player has accepted a friend's help with a building.</summary>
    public static event Action<MailboxItem>? OnItemResponseAccept
    {
        add => Shared.ItemResponseAccepted += value;
        remove => Shared.ItemResponseAccepted -= value;
    }

    static Listeners Shared => Host.Current.State<Listeners>();

    public static bool PopupExists() => PopupManager.PopupExists<MailBoxPopup>();

    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<MailBoxPopup>(null, static popup => popup.Init())) Log.Warning("MailBoxPopup not found!");
    }

    protected override void ManualStart() => AddResourceListener();
    protected override void BeforeClose() => RemoveResourceListener();
    protected override void ManualOnDestroy() => RemoveResourceListener();

    // While the rows close a gap, the list follows its end. Under another popup it has no size, and waits.
    protected override void ManualUpdate()
    {
        if (shownColumns != columns) Init();
        if (settlingFrames == 0 || GetLastVisiblePopup() != this) return;
        settlingFrames--;
        panel.InParents<ScrollView>()?.KeepInside();
    }

    /// <summary>Makes the rows follow the mailbox. Those whose letter is still there stay, so the list keeps its place.</summary>
    public void Init()
    {
        // The player reads them here.
        Friends.HasNews = false;
        buttonPrefab.Owner.Active = false;
        bool slides = shownColumns == columns;
        shownColumns = columns;
        var old = items.ToDictionary(row => row.GetMailboxItem());
        items = [];
        var letters = The.progress?.mailbox.GetItems().OrderByDescending(letter => letter.sentTime).ToList() ?? [];
        // Fewer than a line stand in its middle.
        float left = Math.Max(0, columns - letters.Count) * paddingX / 2f;
        foreach (var letter in letters)
        {
            bool isKept = old.Remove(letter, out var row);
            row ??= AddRow(letter);
            row.SetPosition(new(left + items.Count % columns * paddingX, -(items.Count / columns) * paddingY, 0), slides: isKept && slides);
            items.Add(row);
        }
        foreach (var row in old.Values) Destroy(row.Owner);
        if (popupShown) settlingFrames = FramesToSettle;
        noMessagesObject?.Active = items.Count == 0;
        messagesObject?.Active = items.Count > 0;
        if (!slides) list?.Fit();
        if (acceptButton != null) UIUtils.SetEnabled(acceptButton, items.Count > 0);
        acceptButton?.OnClick.Set(Accept);
        selectAllButton?.OnChange.Set(SelectAll);
    }

    MailBoxButton AddRow(MailboxItem letter)
    {
        var row = Spawn(buttonPrefab, panel);
        row.SetItem(letter);
        row.Owner.Active = true;
        return row;
    }

    public void SelectAll()
    {
        foreach (var row in items) row.Selected = selectAllButton?.Value ?? true;
    }

    public void DisableButton() => UIUtils.SetEnabled(acceptButton, false);

    public void AcceptSingle(MailBoxButton gift)
    {
        if (!items.Contains(gift)) return;
        if (!TryAccept(gift.GetMailboxItem()))
        {
            SmallItemPopup.ShowPopup(Icons.Warning, Localization.Get("LivesAlreadyFull"), null);
            return;
        }
        GuiBase.UpdateResourceListeners(ResourceType.Mail, nameof(AcceptSingle));
        if (items.Count == 0) Close();
    }

    public void Accept()
    {
        bool isAllTaken = true;
        foreach (var row in items.ToArray()) isAllTaken &= TryAccept(row.GetMailboxItem());
        GuiBase.UpdateResourceListeners(ResourceType.Mail, nameof(Accept));
        if (isAllTaken) Close();
        else ConfirmPopup.ShowPopup(Localization.Get("LivesAlreadyFull"), null);
    }

    // Only what has left the mailbox is paid, so nothing is paid twice.
    static bool TryAccept(MailboxItem item)
    {
        if (!CanAccept(item)) return false;
        if (The.progress?.mailbox.RemoveByMailboxItem(item) == true) Process(item);
        return true;
    }

    /// <summary>Lives wait until there is room for them.</summary>
    public static bool CanAccept(MailboxItem item)
    {
        bool holdsLife = item.type == GiftType.LIFE
            || item.type == GiftType.MESSAGE && item.items.Exists(bonus => bonus is { type: nameof(RewardType.LIFE), amount: > 0 });
        return !holdsLife || !Wealth.IsLivesFull(addFakeLive: false);
    }

    /// <summary>Gives what the letter holds, or grants what it asks for.</summary>
    public static void Process(MailboxItem item)
    {
        switch (item.type)
        {
            case GiftType.LIFE:
                Wealth.Add(WealthType.LIVES, 1, TransactionType.LifeGift);
                GuiBase.UpdateResourceListeners(ResourceType.Life, nameof(MailBoxPopup));
                RewardFlight.Start(new Reward(RewardType.LIFE, 1));
                break;
            case GiftType.MESSAGE:
                Log.Info("Process message request: give bonuses to user");
                ProcessMessageRewards(item);
                break;
            case GiftType.GIFT: Grant("Life request accepted"); break;
            case GiftType.UNLOCK: Grant("Unlock key request accepted"); break;
            case GiftType.ITEM_REQUEST: Grant("Item request for " + item.data); break;
            case GiftType.ITEM_RESPONSE:
                Grant("Item response for " + item.data);
                Shared.ItemResponseAccepted?.Invoke(item);
                break;
            default: Log.Warning("Mailbox popup doesn't know how to process request: " + EnumText.Name(item.type)); break;
        }
        if (item.Expired()) Log.Warning($"Item {EnumText.Name(item.type)} already expired");

        void Grant(string note)
        {
            Log.Info(note);
            Friends.AcceptGiftRequest([Friends.GetSender(item.senderUid)], item.id);
        }
    }

    public static void ProcessMessageRewards(MailboxItem item)
    {
        foreach (var bonus in item.items)
        {
            if (bonus.TryProcess(TransactionType.StarterBonus) is { } granted) RewardFlight.Start(granted);
            else Log.Warning("Wrong item type:" + bonus.type);
        }
    }

    public void AddResourceListener() => GuiBase.AddResourceListener(this);
    public void RemoveResourceListener() => GuiBase.RemoveResourceListener(this);
    public void UpdateResources() => Init();
    public void AnimateListener() { }
    public ResourceType GetResourceType() => ResourceType.Mail;
    public SceneObject GetResourceObject() => Owner;
}
