namespace Mirelglow;

/// <summary>The map hears the player again.</summary>
public sealed class GameEventHandlerMapClickAllow : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (WorldMapLogic.instance is { } map) map.activeClickable = true;
        if (CampaignMapEngine.instance is { } view) view.activeClickable = true;
    }
}

/// <summary>The map is deaf until a later step allows it to hear.</summary>
public sealed class GameEventHandlerMapClickDeny : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (WorldMapLogic.instance is { } map) map.activeClickable = false;
        else Logger.e(LogPrefixKind.CityBuilder, "WorldMapLogic is not initialized.");
        if (CampaignMapEngine.instance is { } view) view.activeClickable = false;
        else Logger.e(LogPrefixKind.CityBuilder, "CampaignMapEngine is not initialized.");
    }
}
