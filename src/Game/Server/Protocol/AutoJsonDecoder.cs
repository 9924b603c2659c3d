namespace Mirelglow;

/// <summary>Rebuilds what travels between the game and its server, and what the device keeps in the same form, by the class names.</summary>
public sealed class AutoJsonDecoder() : RecordDecoder(
    typeof(UpdateDataRequest), typeof(ErrorRequest), typeof(BonusResponse), typeof(CampaignAttributionRequest),
    typeof(LevelStartedRequest), typeof(LevelDoneRequest), typeof(LevelFailedRequest),
    typeof(ServerSynchronizedWealth), typeof(Transaction), typeof(TransactionContainer), typeof(ReportTransactionsRequest), typeof(CancelSubscriptionRequest),
    typeof(FriendInfo), typeof(SpecialEvent), typeof(ChallengeEvent), typeof(VideoAdEvent));
