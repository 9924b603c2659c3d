namespace Mirelglow;

/// <summary>
/// The server hands a bonus out once, and the player may quit long before a screen shows it. So it stays on the device until it is granted.
/// </summary>
public sealed class OwedBonuses : RequestDecoder<OwedBonuses>
{
    const string Key = "owedBonuses";

    [Json] public List<BonusResponse> bonuses = [];
    /// <summary>
    /// The ids of those that came with the last login. The server offers them again unless it has heard that token since.
    /// </summary>
    [Json] public List<string> lastOffered = [];

    sealed class Kept
    {
        public OwedBonuses Record = IntegrationUtils.ReadPrefs<OwedBonuses>(Key)!;
    }

    static OwedBonuses Record => Host.Current.State<Kept>().Record;

    /// <summary>Oldest first.</summary>
    public static IReadOnlyList<BonusResponse> All => Record.bonuses;

    public override void OnDeserialized() => bonuses.RemoveAll(bonus => bonus == null);

    /// <summary>Keeps what a ping has brought. What this version could never grant is taken out of the list.</summary>
    public static void Keep(List<BonusResponse> arrived)
    {
        foreach (var unknown in arrived.FindAll(bonus => !bonus.CanBeGranted))
        {
            Log.Warning("A bonus of the server means nothing to this version: " + unknown);
            arrived.Remove(unknown);
        }
        Record.bonuses.AddRange(arrived);
        Save();
    }

    /// <summary>The same for a login. What an earlier one has brought already is taken out too.</summary>
    public static void KeepOffered(List<BonusResponse> offered)
    {
        var known = Record.lastOffered;
        Record.lastOffered = [.. offered.Select(bonus => bonus.id).OfType<string>()];
        offered.RemoveAll(bonus => bonus.id != null && known.Contains(bonus.id));
        Keep(offered);
    }

    /// <summary>In the frame that grants it, so that both reach the disk together.</summary>
    public static void Settle(BonusResponse bonus)
    {
        if (Record.bonuses.Remove(bonus)) Save();
    }

    public static void Forget()
    {
        Record.bonuses.Clear();
        Save();
    }

    static void Save() => IntegrationUtils.SaveToPrefs(Key, Record);
}
