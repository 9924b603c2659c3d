namespace Mirelglow;

/// <summary>Offers a level to the player.</summary>
/// <param name="campaign">None for the furthest level that is open.</param>
/// <param name="level">Its number within the campaign.</param>
public sealed class GameEventHandlerRunLevel(Campaign campaign = Campaign.None, int level = 0) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        var place = campaign == Campaign.None || level == 0 ? ProgressLogic.GetMaxUnlockedLevelAndCampaign()
            : The.campaigns.GetLevelByIndex(campaign, level) is { } config ? CampaignLevelIndex.ConvertLevelConfig(config)
            : null;
        if (place != null) GuiBase.TryShowDifficultySelectorPopup(place, loadMenuOnCancel: false, onClose: null);
    }

    public override string ToString() => $"Handler[RunLevel,{EnumText.Name(campaign)},{level}]";
}

public sealed class GameEventHandlerLevelNext : GameEventHandler
{
    public override void Handle(GameEvent? e) => The.scenesLogic.NextLevel();
}
