namespace Mirelglow;

/// <summary>The player invited friends.</summary>
public sealed class InviteFriendStat() : ScreenNameStat(EStatisticEvent.FriendInvite, StatisticEventUtils.GetScreenNameFromCurrentScene())
{
    [Json] public string? friendUid;
    [Json] public int friendCount, totalInvitedCount;
    [Json] public int maxLevel = ProgressLogic.HighestUnlockedLevel;

    public static void ReportFriendInvited(string? friendUid, int friendCount, int totalInvitedCount)
    {
        StatisticCollector.Add(new InviteFriendStat
        {
            friendUid = friendUid, friendCount = friendCount, totalInvitedCount = totalInvitedCount,
        });
        StatisticCollector.Flush();
    }
}
