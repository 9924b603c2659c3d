namespace Mirelglow;

/// <summary>Help with a building, by mail: the request names slot and building, and a friend's answer brings those back.</summary>
public static class MailboxProcessor
{
    const string SlotKey = "slotId", KindKey = "buildingKind";

    sealed class Run
    {
        public bool initialized;
    }

    /// <summary>From now on, in every scene.</summary>
    public static void Init()
    {
        var run = Host.Current.State<Run>();
        if (run.initialized) return;
        run.initialized = true;
        MailBoxButton.OnItemRequest += OnItemShow;
        MailBoxButton.OnItemResponse += OnItemShow;
        MailBoxPopup.OnItemResponseAccept += OnItemResponseAccept;
    }

    public static string WriteRequest(BuildingProgress building) => new JsonObject
    {
        [SlotKey] = building.slotId,
        [KindKey] = (int)building.buildingKind,
        ["text"] = CallForHelp(building.buildingKind),
    }.ToString();

    static string CallForHelp(BuildingKind kind) => Localization.Format("BuildingConstruct", CitybuilderInterface.GetBuildingName(kind));

    /// <summary>The words of its row in the mailbox. A newcomer's letter may have come before the list that tells their name.</summary>
    public static string OnItemShow(MailBoxButton? button, MailboxItem item, FriendInfo? friendInfo) =>
        $"{(friendInfo?.uid is { Length: > 0 } uid && Friends.FriendExists(uid) ? friendInfo.ShownName : item.sender)}\n{WordsOf(item)}";

    // The letter's own words are in the language of whoever wrote it.
    static string? WordsOf(MailboxItem item) =>
        JsonValue.Parse(item.data, "A call for help") is JsonObject call && call[KindKey] is { Kind: JsonKind.Long } number
        && (BuildingKind)number.AsLong is var kind && Localization.Has("Building" + kind) ? CallForHelp(kind) : item.message;

    public static void OnItemResponseAccept(MailboxItem item)
    {
        Logger.d(LogPrefixKind.CityBuilder, item.data ?? "");
        if (JsonValue.Parse(item.data, "A friend's help") is not JsonObject help || help[SlotKey] is not { Kind: JsonKind.Long } slot)
            return;
        if (The.buildingManager.GetBuildingProgress(slot.AsInt) is not { } building) return;
        if (help[KindKey] is not { Kind: JsonKind.Long } kind || kind.AsLong != (long)building.buildingKind) return;
        building.constructionScenario = ConstructionScenario.FriendHelp;
        The.buildingManager.ForceInstantConstruction(building.slotId);
    }
}
