namespace Mirelglow;

/// <summary>Also applies the rules of the story, and counts in the save how often each has run.</summary>
public sealed class GameEventManagerCityBuilder : GameEventManager
{
    public override void Fire(GameEvent e)
    {
        base.Fire(e);
        if (The.gameEventSetup.GetEventConfig(e) is not { } rule || !TakeTurn(e, rule)) return;
        rule.Handle(e);
        Saves.SaveProgress();
        Logger.d(LogPrefixKind.CityBuilder, "Handle " + e);
    }

    /// <summary>Whether the rule may run now. The run is counted before it begins: a step may fire the same event again.</summary>
    bool TakeTurn(GameEvent e, GameEventConfig rule)
    {
        if (GetAllEventProgresses() is not { } runs) return false;
        if (!runs.TryGetValue(e, out var run))
            runs[e] = run = new GameEventProgress();
        else if (rule.GetMaxOccurTimes() > 0 && run.occurTimes >= rule.GetMaxOccurTimes())
            return false;
        else if (!Timestamp.OfUnix(run.occurLastTime).IsOver(TimeSpan.FromSeconds(rule.GetMinTimeToOccur())))
            return false;
        run.occurLastTime = Utils.GetUnixTime();
        run.occurTimes++;
        return true;
    }

    /// <summary>Runs steps at once, outside any rule.</summary>
    public void Handle(params ReadOnlySpan<GameEventHandler> handlers)
    {
        foreach (var handler in handlers)
        {
            Logger.d(LogPrefixKind.CityBuilder, "* Run " + handler);
            handler.Handle(null);
        }
    }

    /// <summary>None before a save is loaded.</summary>
    public Dictionary<GameEvent, GameEventProgress>? GetAllEventProgresses() => The.progress?.citybuilderProgress.events;
}
