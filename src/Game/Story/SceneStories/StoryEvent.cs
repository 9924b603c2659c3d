using System.Numerics;

namespace Mirelglow;

public enum StoryCondition { None = 0, OnEnterScene = 1 }

public enum StoryAction { ShowPopup = 0, SpawnObjects = 1 }

/// <summary>The number is the variant of the <see cref="ConfirmPopup"/>.</summary>
public enum StoryPopups
{
    None = 0,
    WorldmapIntroPopup = 1,
    Worldmap1stCampMid = 2,
    Worldmap2ndCampStart = 3,
    Worldmap2ndCampMid = 4,
    Worldmap3rdCampStart = 5,
    Worldmap3rdCampMid = 6,
    Worldmap4thCampStart = 7,
    Worldmap4thCampMid = 8,
    Worldmap4thCampFinale = 9,
}

/// <summary>What a <see cref="StoryManager"/> tells while the player has just passed a level.</summary>
[Data]
public sealed class StoryEvent
{
    public StoryZone actionPlace;
    public StoryCondition condition;
    public StoryAction action;

    /// <summary>Before the popup and the first object.</summary>
    public int delayMS;

    /// <summary>By its total number.</summary>
    public int passedLevel;
    public StoryPopups popup;
    public List<StoryGameObjectsToSpawn> objectsToSpawn = [];
}

[Data]
public sealed class StoryGameObjectsToSpawn
{
    public required SceneObject template;
    public Vector3 position;

    /// <summary>After the object before it.</summary>
    public float delayMS;
}
