/*
 * Makes up bonuses and gifts for the popups that hand them out. Fields are drawn independently of
 * each other, so an amount need not suit its reward type.
 */
namespace Mirelglow;

public static partial class GuiTestUtils
{
    public static BonusResponse GetRandomBonus(BonusType type) => new()
    {
        completed = true,
        amount = Between(0, 9999),
        rewardType = Utils.GetRandomEnum<RewardType>(),
        bonusType = type,
        name = "TestItem",
        day = Between(0, 6),
    };

    public static BonusResponse GetRandomDailyBonus()
    {
        // Needs the chained bonus in the setup, with at least one reward. The draw ends at Count -
        // 1 because rewards count from zero: seven of them allow 0 to 6.
        var calendar = (ChainedBonus)The.bonusSetup.GetBonus(BonusKind.ChainedBonus)!;
        return BonusResponse.GetAsBonusResponse(calendar, Between(0, calendar.rewards.Count - 1));
    }

    public static GiftResponse RandomGiftResponse(GiftType type, string id) =>
        new() { id = id, type = type, sender = "sender", data = "data", uid = "uid" + Between(0, 6) };

    /// <summary>One of the list, or a new one when it has none of that kind.</summary>
    public static GiftResponse GetRandomGiftResponse(List<GiftResponse>? gifts, GiftType type) =>
        gifts?.FindAll(gift => gift.type == type) is { Count: > 0 } fitting ? AnyOf(fitting) : RandomGiftResponse(type, "id");

    /// <summary>One to three, of the first kinds.</summary>
    public static List<GiftResponse> GetRandomGifts()
    {
        var gifts = new List<GiftResponse>();
        // The limit is drawn anew before each gift. An empty list always gets one, a second
        // follows in two of three draws, a third in one of three, and at three the loop can't go
        // on.
        foreach (var type in Enum.GetValues<GiftType>())
            while (gifts.Count < Between(1, 3)) gifts.Add(RandomGiftResponse(type, "id " + gifts.Count));
        return gifts;
    }
}
