namespace Mirelglow;

public partial class ScenesLogic
{
    /// <summary>Whose map is shown or was last asked for.</summary>
    public Campaign currentWorldmapCampaign;

    public void SetCurrentCampaign(Campaign campaign) => currentWorldmapCampaign = campaign;

    public void LoadWorldMapScene(Campaign campaign)
    {
        currentWorldmapCampaign = campaign;
        LoadCovered(GetWorldMapScene(campaign));
    }

    /// <summary>The map of the level that is played, else of the highest open campaign.</summary>
    public void LoadWorldMapScene()
    {
        var place = The.config.HasFlag(Flag.UnlockableCampaigns) ? The.levelAbstract?.levelParameters : null;
        LoadWorldMapScene(place?.campaign ?? ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal));
    }

    /// <summary>Leaves a level for the map.</summary>
    public void LoadWorldMapSceneOrMenu()
    {
        if (IsOutsideCampaign) QuitGame();
        else if (WorldMapPopup.PopupExists()) LoadMenu();
        else LoadWorldMapScene();
    }

    /// <summary>The build index of the campaign's map.</summary>
    public int GetWorldMapScene(Campaign campaign)
    {
        const int First = (int)Scenes.WorldMap;
        if (!The.config.HasFlag(Flag.MultipleWorldmaps)) return First;
        int place = 0;
        foreach (var other in EnumText.Values<Campaign>())
        {
            if (other == campaign) break;
            place++;
        }
        int index = place + (The.config.HasFlag(Flag.Mirelglow) ? First : First - 1);
        Log.Info($"Going to map: {campaign} index:{index} -- {First} -- {(int)campaign}");
        return index;
    }

    public Campaign GetCurrentWorldMapCampaign()
    {
        if (currentWorldmapCampaign == Campaign.None)
        {
            Log.Warning("currentWorldmapCampaign not found!");
            currentWorldmapCampaign = ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
        }
        return currentWorldmapCampaign;
    }

    /// <summary>Whose levels the open map shows.</summary>
    public Campaign GetLevelsCampaign()
    {
        if (CampaignMapEngine.instance?.Levels?.InChildren<LevelButtonNewLoaderEngine>(inactiveToo: true) is { } loader)
            return loader.campaign;
        Log.Warning("CampaignMapEngine Instance Is NULL!");
        return GetCurrentWorldMapCampaign();
    }
}
