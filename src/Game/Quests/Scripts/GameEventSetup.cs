namespace Mirelglow;

/// <summary>The whole story: its chapters, and the events that they wait for.</summary>
public sealed class GameEventSetup : GameEventSetupCitybuilder
{
    // Chapters that answer the same event run in this order.
    readonly GameEventSetupCitybuilder[] chapters;

    public GameEventSetup() : base(new GameEventHandlerContainer())
    {
        var rules = gameEventHandlerContainer;
        chapters =
        [
            new GameEventSetupMirel(rules), new GameEventSetupMirel2(rules), new GameEventSetupMirel3(rules),
            new GameEventSetupMirel4(rules), new GameEventSetupMirel5(rules), new GameEventSetupMirel6(rules),
            new GameEventSetupMirel7(rules), new GameEventSetupMirel8(rules), new GameEventSetupMirel9(rules),
        ];
        WorldMapLogic.OnWorldMapShow += StoryOrder.OnWorldMapShow;
        GameEventWorldMapOpen.Integrate();
        GameEventWorldMapOpenLocal.Integrate();
        GameEventLevelClick.Integrate();
        GameEventLevelStart.Integrate();
        GameEventLevelWin.Integrate();
        GameEventBuildingState.Integrate();
        AllLevels.OnInitLevels += OnInitLevels;
    }

    /// <summary>For steps that run through <see cref="GameEventSetupAbstract.Fire"/> only: the game's bus does not know them.</summary>
    public void InstallEventHandler(GameEventKind eventType, GameEventHandler handler) =>
        gameEventHandlerContainer.AddEventHandler(eventType, handler);

    public void RemoveEventHandler(GameEventKind eventType, GameEventHandler handler) =>
        gameEventHandlerContainer.RemoveEventHandler(eventType, handler);

    public override void OnInitLevels()
    {
        // The village of an earlier game has a story of its own.
        if (The.config.HasFlag(Flag.CityBuilder) || !The.config.HasFlag(Flag.Mirelglow)) return;
        foreach (var chapter in chapters) chapter.OnInitLevels();
    }
}
