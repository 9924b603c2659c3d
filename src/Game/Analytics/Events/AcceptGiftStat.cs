/*
 * Records one accepted gift together with the change in items and rubies. ReportAcceptGift takes
 * each number as the caller gives it and does not check that start and delta add up to final, so
 * the caller must pass matching values.
 */
namespace Mirelglow;

/// <summary>The player took a gift.</summary>
public sealed class AcceptGiftStat : GameStat
{
    [Json] public string? senderId, message, itemId;
    [Json] public int deltaAmount, finalAmount;
    [Json] public int startRubies, deltaRubies, finalRubies;

    public static void ReportAcceptGift(string? senderId, string? message, string? itemId, int deltaAmount, int finalAmount,
        int startRubies, int deltaRubies, int finalRubies)
    {
        StatisticCollector.Add(new AcceptGiftStat
        {
            senderId = senderId,
            message = message,
            itemId = itemId,
            deltaAmount = deltaAmount,
            finalAmount = finalAmount,
            startRubies = startRubies,
            deltaRubies = deltaRubies,
            finalRubies = finalRubies,
        });
        // Flushed right after it is added, without waiting for a later event.
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => null;
}
