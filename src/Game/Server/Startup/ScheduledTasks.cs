namespace Mirelglow;

/// <summary>Tells the server what became of a task.</summary>
[MissingTextsAreNone]
public sealed class ScheduledTaskStatusRequest : AbstractRequest
{
    [Json] public long taskId;
    [Json] public string? data;

    public override string url => "task/updateStatus";

    public static ScheduledTaskStatusRequest CreateRequest(long taskId, string? data) => new() { taskId = taskId, data = data };
}

/// <summary>Small favours that the server sends inside a message: a video that pays, or more rubies for a time.</summary>
public static class ScheduledTasks
{
    /// <summary>The member of the message that holds the task, as a JSON text of its own.</summary>
    public const string ParamExtra = "extra";
    public const string ParamTaskId = "taskid", ParamVideoAdReward = "videoAdReward", ParamRubiesMultiplier = "rubiesMultiplier";
    /// <summary>Seconds; 0 has no end.</summary>
    public const string ParamRubiesMultiplierDuration = "rubiesMultiplierDuration";

    const VideoAdsPlace Place = VideoAdsPlace.ScheduledGift;

    /// <summary>False when the message holds no task, or a broken one: it is then a letter like any other.</summary>
    public static bool TryProcessTasks(string? data)
    {
        if (ReadObject(ReadObject(data)?.GetString(ParamExtra)) is not { } task || !task.Has(ParamTaskId)) return false;
        try
        {
            long id = Whole(task, ParamTaskId);
            bool hasVideo = task.Has(ParamVideoAdReward);
            if (hasVideo) ProcessExtraVideoAds(id, checked((int)Whole(task, ParamVideoAdReward)));
            if (!task.Has(ParamRubiesMultiplier)) return hasVideo;
            ProcessExtraRubiesMultiplier(id, checked((int)Whole(task, ParamRubiesMultiplier)),
                checked((int)Whole(task, ParamRubiesMultiplierDuration)));
            return true;
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Error($"Error while processing ScheduledTask: {data} -> {error.Message}");
            return false;
        }
    }

    // Most messages are plain words.
    static JsonObject? ReadObject(string? text) =>
        text?.TrimStart() is ['{', ..] ? JsonObject.Parse(text, "A message of the server") : null;

    static long Whole(JsonObject task, string name) =>
        task[name] is { Kind: JsonKind.Long or JsonKind.Ulong } number
            ? number.AsLong
            : throw new FormatException($"\"{name}\" is no whole number.");

    public static void ProcessExtraVideoAds(long taskId, int rubies) => QuietMoment.AwaitVisit(() => OfferVideo(taskId, rubies));

    internal static void OfferVideo(long taskId, int rubies)
    {
        long now = Utils.UnixTimeMillis();
        var offer = new VideoAdEvent
        {
            adType = AdType.IronSource, place = EnumText.Name(Place), rewardAmount = rubies, startFrom = now,
            startTo = now + TimeSpan.MillisecondsPerDay,
        };
        EngineAdManager.SetConfig(offer.place, offer);
        // A place keeps its first offer, which may be that of an earlier task.
        if (EngineAdManager.GetConfig(Place) is { } standing) (standing.rewardAmount, standing.startTo) = (rubies, offer.startTo);
        ConfirmPopup.ShowPopup(Localization.Format("VideoAdBonus", rubies), Localization.Get("WatchAVideo"),
            () => EngineAdManager.ShowAdWhenReady(Place, isWatched => EndVideo(taskId, rubies, isWatched)),
            () => ReportStatus(taskId, success: false));
    }

    static void EndVideo(long taskId, int rubies, bool isWatched)
    {
        if (!isWatched && EngineAdManager.IsReady(Place) == AdsStatus.ShowReady)
        {
            OfferVideo(taskId, rubies);                                // closed early: the player may try again, or refuse
            return;
        }
        if (isWatched)
            SmallItemPopup.Tell(Icons.Ruby, Localization.Get("VideoWatchedHeader"), EngineAdManager.Reward(Place));
        ReportStatus(taskId, isWatched);
    }

    /// <summary>It takes the place of a multiplier that the player has.</summary>
    public static void ProcessExtraRubiesMultiplier(long taskId, int multiplier, int duration)
    {
        ProgressLogic.RemoveAllArtifacts(ArtifactKind.RubyMultiplier);
        ProgressLogic.AddArtifact(ArtifactKind.RubyMultiplier, duration, multiplier);
        ReportStatus(taskId, success: true);
    }

    public static void ReportStatus(long taskId, bool success) =>
        Outbox.Send(ScheduledTaskStatusRequest.CreateRequest(taskId, success ? """{"success":true}""" : """{"success":false}"""));
}
