using System.Numerics;

namespace Mirelglow;

/// <summary>Makes a campaign's map of its place: a spot for each level, and the ways to the neighbours.</summary>
[HookOrder(-40)]
public sealed class PlaceMap : Component
{
    public Campaign campaign;
    public required PlaceView place;
    public required CampaignMapEngine map;
    public required LevelButtonNewLoaderEngine spotPrefab;

    /// <summary>The way on and the way back, each with the name of where it leads.</summary>
    public required CampaignButton gate;
    public required PrevCampaign wayBack;
    public required TextLabelLocalize gateName, wayBackName;

    protected override void OnCreated()
    {
        // The scene may have been opened by its name, as the first of a run.
        GlobalLogic.CheckGameKind();
        AllLevels.InitializeLevels();
        Saves.CheckProgress();
        The.scenesLogic.SetCurrentCampaign(campaign);
        for (int level = 1; level <= place.LevelCount; level++) AddSpot(level);
        map.UpdateLevelPrefabs(forced: true, sortZ: true);
        PutGate(The.campaignSetup.GetNextCampaign(campaign));
        PutWayBack(The.campaignSetup.GetPrevCampaign(campaign));
    }

    void AddSpot(int level)
    {
        var spot = AddChild(map.Levels!, spotPrefab);
        spot.campaign = campaign;
        spot.levelIndex = level;
        spot.enableGameObjectOnFinish = place.Healed(level);
        spot.Owner.LocalPosition = new Vector3(place.Level(level), 0);
    }

    void PutGate(Campaign next)
    {
        gate.Owner.Position = new Vector3(place.Anchor("next"), gate.Owner.Position.Z);
        gate.loadCampaign = next;
        gateName.SetKey(next == Campaign.None ? "MapLastGate" : CampaignTexts.NameKey(next));
    }

    void PutWayBack(Campaign previous)
    {
        wayBack.Owner.Active = previous != Campaign.None;
        if (previous == Campaign.None) return;
        wayBack.Owner.Position = new Vector3(place.Anchor("previous"), wayBack.Owner.Position.Z);
        wayBackName.SetKey(CampaignTexts.NameKey(previous));
    }
}
