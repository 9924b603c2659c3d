using System.Numerics;

namespace Mirelglow;

/// <summary>Lays out the sample map with the guided walk, for a player who has won two levels since the last visit.</summary>
[HookOrder(-200)]
public sealed class SampleWalk : Component
{
    const int LevelsWalked = 2;

    /// <summary>Of the whole map: about as much as a place shows.</summary>
    const float FirstZoom = 0.37f;

    public required CampaignMapEngine map;
    public required PlaceView place;
    public required LevelButtonWithTotalIndex spotPrefab;
    public required SceneObject bonusLevels;
    public required LabelWidget scrollName;

    /// <summary>Sleeps until it is asked for: the walk has the stage first.</summary>
    public required StoryManager story;

    protected override void OnCreated()
    {
        SampleLevels.Reach();
        SampleLevels.SendKeys(SampleLevels.Lock(new LevelRequirements { keys = 3 }, SampleLevels.Reached + 1), 3);
        SampleLevels.AddBonusLevels();
        WorldMapBramblewick.lastSeenLevel = ProgressLogic.GetMaxUnlockedLevelIndexInCampaign(SampleLevels.Shown) - LevelsWalked;

        for (int level = 1; level <= place.LevelCount; level++)
        {
            AddSpot(level, 0, place.Level(level)).enableGameObjectOnFinish = place.Healed(level);
            if (level < place.LevelCount && place.Road(place.Level(level), place.Level(level + 1)) is var road)
                AddSpot(level, 1, road[road.Count / 2]);
        }
        // The walk takes the buttons in their order, and must not stray onto the side roads.
        bonusLevels.SiblingIndex = map.Levels!.Children.Count - 1;
        map.cameraScale = FirstZoom;
        map.UpdateLevelPrefabs(forced: true, sortZ: false);
        scrollName.Text = EnumText.Name(map.mapScrollType);
    }

    LevelButtonWithTotalIndex AddSpot(int level, int waypoint, Vector2 at)
    {
        var spot = AddChild(map.Levels!, spotPrefab);
        spot.totalIndex = CampaignLevelIndex.GetLevelNumber(SampleLevels.Shown, level);
        spot.subLevelIndex = waypoint;
        spot.Owner.Child("Flower")!.Active = waypoint == 0;
        spot.Owner.LocalPosition = new Vector3(at, 0);
        return spot;
    }

    /// <summary>What the scene's own story would tell at its start.</summary>
    public void TellStory()
    {
        story.Owner.Active = true;
        StoryManagerAbstract.Trigger(StoryZone.Worldmap, 0);
    }

    // It would stay, and tell its story on the game's own maps.
    protected override void OnDestroyed() => Destroy(story.Alive()?.Owner);

    public void NextScrollType()
    {
        map.mapScrollType = map.mapScrollType == MapScrollType.Fill ? MapScrollType.None : map.mapScrollType + 1;
        scrollName.Text = EnumText.Name(map.mapScrollType);
        WorldMapLogic.instance?.HideUnusedScrollBars(map.mapScrollType);
        WorldMapLogic.instance?.ResizeScreen();
    }
}
