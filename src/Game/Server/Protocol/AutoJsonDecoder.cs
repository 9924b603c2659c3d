namespace Mirelglow;

/// <summary>
/// Rebuilds what travels between the game and its server, and what the device keeps in the same form, by the class names.
/// </summary>
public sealed class AutoJsonDecoder() : RecordDecoder(
    typeof(ErrorRequest), typeof(ErrorException),
    typeof(AuthRequest), typeof(AuthRequestWithData), typeof(DeviceAuthRequest), typeof(FbAuthRequest),
    typeof(AuthorizationInfo), typeof(LoginToken), typeof(UpdateDataRequest), typeof(CampaignAttributionRequest), typeof(ReferralRequest),
    typeof(SaveProgressRequest), typeof(SaveProgressState), typeof(SaveTransactions), typeof(SaveLogInfo),
    typeof(LevelStartedRequest), typeof(LevelDoneRequest), typeof(LevelFailedRequest), typeof(LevelConfigPatchRequest),
    typeof(GetStarsRequest), typeof(GetWealthRequest), typeof(W), typeof(P), typeof(BonusResponse), typeof(OwedBonuses), typeof(StoreBooks),
    typeof(Outbox),
    typeof(PlayerDailyQuestsRequest), typeof(DailyQuestUpdateRequest), typeof(DailyQuestDoneRequest),
    typeof(ScheduledTaskStatusRequest), typeof(RegisterFCMRequest), typeof(RegisterGCMRequest),
    typeof(ServerSynchronizedWealth), typeof(Transaction), typeof(TransactionContainer),
    typeof(ReportTransactionsRequest), typeof(CancelSubscriptionRequest),
    typeof(FriendInfo), typeof(GetFriendInfoRequest), typeof(GetFriendsResponse), typeof(SyncFriend), typeof(SyncFriendsRequest),
    typeof(SyncMyInfoRequest), typeof(PlayerInfoRequest), typeof(PlayerInfoResponse), typeof(LevelFriendScoresRequest),
    typeof(IsFriendsOnlineRequest), typeof(IsFriendsRegisteredRequest), typeof(GiftRequest), typeof(GiftResponse), typeof(PromoCodeRequest),
    typeof(SpecialEvent), typeof(SaleEvent), typeof(ChallengeEvent), typeof(VideoAdEvent), typeof(CustomPrice), typeof(DailyBonusConfig));
