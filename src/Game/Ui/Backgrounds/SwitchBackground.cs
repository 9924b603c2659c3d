namespace Mirelglow;

/// <summary>A picture for some campaigns.</summary>
[Data]
public sealed class BackgroundByCampaign
{
    public Sprite? image;
    public List<Campaign> Campaign = [];
}

/// <summary>Shows the picture of the map's campaign or, in a level, of the level's.</summary>
public sealed class SwitchBackground : Component
{
    public List<BackgroundByCampaign> backgrounds = [];

    protected override void OnSceneStart()
    {
        var campaign = WorldMapLogic.instance != null
            ? The.scenesLogic.currentWorldmapCampaign
            : The.levelCampaign;
        if (backgrounds.Find(entry => entry.Campaign.Contains(campaign))?.image is not { } image) return;
        if (Get<SpriteRenderer>() is { } renderer) renderer.Sprite = image;
        if (Get<Sprite2DWidget>() is { } widget) widget.Sprite = image;
    }
}
