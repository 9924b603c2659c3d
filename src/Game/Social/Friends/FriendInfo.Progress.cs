namespace Mirelglow;

// How far the friend has come. It is fetched when somebody wants to know.
public sealed partial class FriendInfo
{
    /// <summary>All records of one friend share it, so an answer that comes after the next list is not lost.</summary>
    sealed class Details
    {
        public FriendInfoResponse? Response;
        /// <summary>Old, or only single scores: good to show, but the next one who asks fetches it.</summary>
        public bool IsOutdated;
        public Action<FriendInfoResponse?, FriendInfo>? Waiting;
    }

    Details details = new();

    public FriendInfoResponse? friendInfoResponse
    {
        get => details.Response;
        set => (details.Response, details.IsOutdated) = (value, false);
    }

    /// <summary>All who wait: the map and a popup over it may well ask at the same time.</summary>
    public Action<FriendInfoResponse?, FriendInfo>? additionalDataCallback => details.Waiting;

    /// <summary>Answers at once when the progress is known. Without a login there is no answer.</summary>
    public void GetAdditionalData(Action<FriendInfoResponse?, FriendInfo> callback, bool forced, bool debug)
    {
        if (string.IsNullOrEmpty(uid))
        {
            Tell(debug, "Null uid");
            friendInfoResponse = null;
            callback(null, this);
        }
        else if (friendInfoResponse != null && !forced && !details.IsOutdated || Friends.IsMe(this))
        {
            Tell(debug, "already found!");
            callback(friendInfoResponse, this);
        }
        else
        {
            Tell(debug, "Getting friend info response for friend :");
            details.Waiting = details.Waiting - callback + callback;
            Friends.GetFriendInfoResponse(this, GetFriendInfoCallback, debug);
        }
    }

    /// <summary>An answer that failed leaves what was known.</summary>
    public void GetFriendInfoCallback(FriendInfoResponse? response, bool debug)
    {
        Tell(debug, "GOT2 GetAdditionalData fo", $" - {response}");
        if (response != null) friendInfoResponse = response;
        var waiting = details.Waiting;
        details.Waiting = null;
        waiting?.Invoke(friendInfoResponse, Friends.Latest(this));
    }

    void Tell(bool debug, string before, string after = "")
    {
        if (debug) BigConfirmPopup.ShowPopup(before + ShownName + after);
    }

    public void AddScore(Campaign campaign, int level, int score)
    {
        if (friendInfoResponse == null)
        {
            details.Response = new FriendInfoResponse { online = online };
            details.IsOutdated = true;
        }
        friendInfoResponse!.AddScore(campaign, level, score);
    }

    /// <summary>Makes sure that there is a progress, and that it has the names.</summary>
    public FriendInfoResponse CheckFriendInfoResponse()
    {
        var response = friendInfoResponse ??= new FriendInfoResponse { online = online, rating = 0 };
        if (string.IsNullOrEmpty(response.name)) response.name = name;
        if (string.IsNullOrEmpty(response.lastName)) response.lastName = lastName;
        return response;
    }

    public int GetTotalStars()
    {
        int stars = 0;
        foreach (var (campaign, reached) in friendInfoResponse?.campaigns?.levels ?? [])
            foreach (var (index, score) in reached.levelScores)
                if (score > 0 && The.campaigns.GetLevelByIndex(campaign, index, true) is { } level)
                    stars += ProgressLogic.CalculateStars(level, score);
        return stars;
    }
}

/// <summary>A friend's progress.</summary>
public sealed class FriendInfoResponse : IRecord
{
    [Json] public string? name, lastName;
    [Json] public int livesAmount, rating = 1200;
    [Json] public bool online;
    [Json] public LevelsStatus? campaigns;

    public void AddScore(Campaign campaign, int level, int score) => (campaigns ??= new LevelsStatus()).AddScore(campaign, level, score);

    public override string ToString() =>
        $"FriendInfoResponse:\nName: {name}\nLastname: {lastName}\nLives: {livesAmount}\nRating: {rating}\n Campaigns:"
            + string.Concat(
                campaigns?.levels.Select(campaign => $"\n{EnumText.Name(campaign.Key)}=>{campaign.Value?.lastLevel}") ?? []);
}
