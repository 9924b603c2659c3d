/*
 * Gathers the player's progress and friends into one plain text and shows it in a popup when the
 * button is clicked. The click also asks for further data about each friend. Those answers come
 * back through ShowAnswer, which queues a separate popup for each, with Details describing how far
 * the friend has got.
 */
using System.Text;

namespace Mirelglow;

/// <summary>Shows what somebody who helps a player would want to know. It is not translated.</summary>
public sealed class TechnicalHelpButton : SimpleButton, IClickListener
{
    public void OnClick()
    {
        var text = new StringBuilder($"Partner:{Auth.GetCurrentPartnerKind()}\n");
        foreach (var campaign in The.campaigns.GetCampaigns())
        {
            // The line break sits in the last joined piece, so each campaign fills one line, such
            // as "X=Unlocked, NotCompleted, Available, Stars=3".
            text.AppendJoin(", ", $"{campaign}={(ProgressLogic.IsCampaignUnlocked(campaign) ? "Unlocked" : "locked")}",
                ProgressLogic.IsCampaignCompleted(campaign) ? "Completed" : "NotCompleted",
                ProgressLogic.IsCampaignRequirementsNotMet(campaign) ? "NotMetRequirements" : "Available",
                $"Stars={ProgressLogic.GetStarsInCampaign(campaign)}\n");
        }
        text.Append(
            $"Stars total: {ProgressLogic.GetTotalStars()}"
            + $"\nTotal completed levels: {ProgressLogic.GetTotalCompletedLevelsCount(The.progress)}\n");
        text.Append($"Friends: {Friends.GetFriendsCount()}\n");
        foreach (var friend in Friends.GetFriends())
        {
            text.Append($"{friend.GetFullName()}={friend.uid}, ");
            friend.GetAdditionalData(ShowAnswer, forced: false, debug: true);
        }
        text.Append($"\nHas unlocker: {ProgressLogic.HasArtifact(ArtifactKind.UnlockerRuby)}\n");
        BigConfirmPopup.ShowPopup(text.ToString());
    }

    static void ShowAnswer(FriendInfoResponse? response, FriendInfo friend)
    {
        string name = friend.GetFullName();
        string answer = response == null
            ? "response = null"
            : $"Got friend info response! for {name} uid: {friend.uid} {Details(response)}";
        // Queued rather than shown directly, since several friends may answer while the report or
        // another answer is open.
        IngamePopupQueue.AddPopupQueue(() => BigConfirmPopup.ShowPopup($"{name}\n{answer}"));
    }

    static string Details(FriendInfoResponse response)
    {
        if (response.campaigns?.levels is not { } campaigns) return "";
        string text = $"Got friend info response:{response}\n";
        var furthest = The.campaigns.GetMaxCampaignFromListWithLevels(campaigns!);
        if (!campaigns.TryGetValue(furthest, out var campaignInfo)) return text;
        if (campaignInfo == null) return text + "campaignInfo = null";
        // The level after the friend's last one in the furthest campaign; if there is none, the
        // text says BAD_LEVEL.
        var next = CampaignLevelIndex.GetNextLevelConfig(furthest, campaignInfo.lastLevel);
        return $"{text}campaignInfo = {campaignInfo} next total index = {(object?)next?.GetTotalIndex() ?? "BAD_LEVEL"}";
    }
}
