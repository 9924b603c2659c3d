using System.Security.Cryptography;

namespace Mirelglow;

// What was bought or given, and not won. Two devices of one player may both have got something since they last met, and only one of their
// saves goes on. By these counts it takes over what it lacks, and nothing twice.
public abstract partial class ProgressAbstract
{
    internal const string DeviceKey = "deviceInReceipts";
    const string Stars = "Stars";

    /// <summary>
    /// How many of a thing a device has ever got, by the name of both. They only grow. None in a save of a version that knew no receipts:
    /// it has dropped those of others, and kept what they stand for.
    /// </summary>
    [Json(IsCount = true)] public Dictionary<string, int>? receipts;

    public void NoteReceived(SpellKind booster, int amount) => NoteReceived(EnumText.Name(booster), amount);

    public void ReceiveStars(int amount)
    {
        bonusStars += amount;
        NoteReceived(Stars, amount);
    }

    void NoteReceived(string thing, int amount)
    {
        // Not the device's id, which is its login.
        string device = Store.Get(DeviceKey, null) ?? RandomNumberGenerator.GetHexString(8, lowercase: true);
        Store.Set(DeviceKey, device);
        string key = $"{device} {thing}";
        receipts ??= [];
        receipts[key] = receipts.GetValueOrDefault(key) + amount;
    }

    /// <summary>Takes over what only the other save has got, and its letters. Answers whether there was anything.</summary>
    /// <param name="other">The save that does not go on.</param>
    public bool TakeReceived(ProgressAbstract other)
    {
        const int Most = 1_000_000;                                    // a server may send anything
        bool hasDroppedThem = receipts == null;
        var own = receipts ??= [];
        var lacking = (other.receipts ?? []).Where(receipt => receipt.Value > own.GetValueOrDefault(receipt.Key)).ToList();
        foreach (var things in lacking.GroupBy(static receipt => receipt.Key[(receipt.Key.IndexOf(' ') + 1)..]))
        {
            int count = (int)Math.Min(Most, things.Sum(receipt => (long)receipt.Value - own.GetValueOrDefault(receipt.Key)));
            if (things.Key == Stars) bonusStars = Joined(bonusStars, count);
            // Those that were used there are gone.
            else if (Enum.TryParse(things.Key, out SpellKind booster))
                Boosters[booster] = Joined(Boosters.GetValueOrDefault(booster), Math.Min(count, other.Boosters.GetValueOrDefault(booster)));
        }
        foreach (var (key, count) in lacking) own[key] = count;
        return mailbox.Join(other.mailbox) || lacking.Count > 0;

        int Joined(int here, int there) => hasDroppedThem ? Math.Max(here, there) : here + there;
    }
}
