namespace Mirelglow;

/// <summary>
/// The world map is shown, with the total number of the next level. Each showing also fires with level 0, for rules that always apply.
/// </summary>
public sealed record GameEventWorldMapOpen(Campaign campaign, int level) : GameEvent
{
    [Json] public readonly int level = level;
    [Json] public readonly Campaign campaign = campaign;

    public GameEventWorldMapOpen() : this(Campaign.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.WorldMapOpen;
    public override int GetHashCode() => Hash(level + (int)campaign);
    public override string ToString() => $"Event[{GetEventType()},{campaign},{level}]";

    public static void Integrate() => WorldMapLogic.OnWorldMapShow += OnWorldMapShow;

    public static void OnWorldMapShow(Campaign campaign, int maxUnlockedLevelIndex)
    {
        The.gameEventManager.Fire(new GameEventWorldMapOpen(campaign, maxUnlockedLevelIndex));
        The.gameEventManager.Fire(new GameEventWorldMapOpen(campaign, 0));
    }
}

/// <summary>The same with the next level's number within the campaign. Whoever listens to map openings hears both.</summary>
public sealed record GameEventWorldMapOpenLocal(Campaign campaign, int level) : GameEvent
{
    [Json] public readonly int level = level;
    [Json] public readonly Campaign campaign = campaign;

    public GameEventWorldMapOpenLocal() : this(Campaign.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.WorldMapOpen;
    public override int GetHashCode() => Hash(level + (int)campaign);
    public override string ToString() => $"Event[{GetEventType()},{campaign},{level}]";

    public static void Integrate() => WorldMapLogic.OnWorldMapShowLocal += OnWorldMapShowLocal;

    public static void OnWorldMapShowLocal(Campaign campaign, int localLevelIndex) =>
        The.gameEventManager.Fire(new GameEventWorldMapOpenLocal(campaign, localLevelIndex));
}

/// <summary>A thing on the map was tapped.</summary>
public sealed record GameEventWorldMapInteraction(string item) : GameEvent
{
    public string GetItem() => item;

    public override GameEventKind GetEventType() => GameEventKind.WorldMapItemInteraction;
    public override string ToString() => $"Event[{GetEventType()}]";
}

/// <summary>What a thing on the map holds was collected.</summary>
public sealed record GameEventWorldMapBoosterCollected : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.WorldMapItemBoosterCollected;
    public override string ToString() => $"Event[{GetEventType()}]";
}

public sealed record GameEventPotionCreated : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.PotionCreated;
    public override string ToString() => $"Event[{GetEventType()}]";
}

public sealed record GameEventSpellCast : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.SpellCast;
    public override string ToString() => $"Event[{GetEventType()}]";
}
