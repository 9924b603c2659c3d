namespace Mirelglow;

/// <summary>
/// Comes between a player and the game at moments that its seed draws, and looks after each new start whether all is there that was won,
/// given and paid.
/// </summary>
sealed class Meddler
{
    const int MostFramesApart = 60 * 60, MostFramesOfDelay = 60 * 8, MishapsTold = 12;
    static readonly TimeSpan timeUntilLetters = TimeSpan.FromHours(9);

    readonly WanderingDevice device;
    readonly Random whim;
    readonly Action[] mishaps;
    readonly List<string> told = [];
    long next;

    /// <param name="seed">Every other one has letters.</param>
    public Meddler(WanderingDevice device, int seed)
    {
        (this.device, whim) = (device, new Random(seed));
        mishaps = [Kill, Kill, Restart, Hide, SetClockWrong, SendSave, .. seed % 2 == 0 ? (Action[])[SendLetters, SendLetters] : []];
        Wait();
    }

    void Wait() => next = device.Frames + whim.Next(MostFramesApart);

    /// <summary>Between two things that the player does.</summary>
    public void Look()
    {
        if (device.Frames < next) return;
        device.Host.Run(whim.Next(MostFramesOfDelay));                 // into whatever has just begun
        var mishap = mishaps[whim.Next(mishaps.Length)];
        told.Add($"{device.Frames,8} {mishap.Method.Name} at {Stage.ActiveName} {StoryPlayer.Popup?.GetType().Name}");
        mishap();
        Wait();
    }

    void Kill() => CheckNothingChanges(device.Kill);
    void Restart() => CheckNothingChanges(() => device.Restart(AnyTime()));
    void Hide() => device.Host.Hide(AnyTime());
    void SetClockWrong() => device.SetClockWrong(AnyTime() * whim.Next(-1, 2));
    void SendLetters() => device.LetPass(timeUntilLetters);            // the neighbours write every few hours

    TimeSpan AnyTime() => TimeSpan.FromMinutes(Math.Pow(3000, whim.NextDouble()));

    /// <summary>The same player has won the next level on another device.</summary>
    static void SendSave()
    {
        if (The.progress is not { } here || The.gameKind != GameKind.Campaign || The.gameLogicAbstract != null
            || ProgressLogic.GetNextUnlockedLevel() is not { levelParameters: { } place } level
            || StoryOrder.IsWaitingBefore(WorldMapLogic.NextLevel!)) return;
        var there = Saves.LoadProgressFromString(here.Serialize())!;
        The.progress = there;
        ProgressLogic.SetLevelCompletedRaw(place.campaign, place.index, (int)Math.Ceiling((double)level.GetNeededScoreFor(3)));
        // Later recipes count on what its goals yield.
        var village = new CollectablesCandyDestroyedHandler();
        foreach (var goal in ((LevelConfig)level).TargetPieces.OfType<ItemCount>())
            for (int i = 0; i < goal.Count; i++) village.Handle(new GameEventCandyDestroyed(goal.Color, goal.ItemKind));
        MadeUpProgress.StockNextRecipe();
        The.progress = here;
        OnlineSaves.ResolveMergeDialogAsServer2(there);
    }

    void CheckNothingChanges(Action newStart)
    {
        if (The.progress == null)
        {
            newStart();
            return;
        }
        // What a board has yielded is kept when it ends, and a show that is cut short may still add its points.
        bool isPlaying = The.gameLogic.Alive() is { gameFinished: false };
        var before = Count(withYield: !isPlaying);
        newStart();
        device.Host.Until(static () => The.progress != null, what: "the save");
        var changes = Count(withYield: !isPlaying)
            .Where(entry => entry.Value < before[entry.Key] || entry.Value > before[entry.Key] && !isPlaying)
            .Select(entry => $"{entry.Key} was {before[entry.Key]} and is {entry.Value}").ToList();
        if (changes.Count > 0) throw new InvalidOperationException($"After a new start {string.Join(", ", changes)}.");
    }

    static Dictionary<string, int> Count(bool withYield)
    {
        var counts = new Dictionary<string, int>
        {
            ["levels"] = StoryPlayer.LevelsWon,
            ["quests"] = The.progress!.citybuilderProgress.doneQuests.Count,
            ["quests begun"] = The.progress.citybuilderProgress.activeQuests.Count,
            ["stars"] = ProgressLogic.GetTotalStars(),
            ["stars to spend"] = ProgressLogic.GetSpendableStars(),
            ["rubies"] = CitybuilderInterface.GetRubyCount(),
        };
        if (withYield)
            foreach (var thing in EnumText.Values<CollectibleKind>()) counts[$"{thing}"] = CitybuilderInterface.GetCollectibleCount(thing);
        // Not those that a lesson lends.
        foreach (var booster in EnumText.Values<SpellKind>())
            counts[$"booster {booster}"] = The.progress.Boosters.GetValueOrDefault(booster);
        return counts;
    }

    /// <summary>The latest mishaps, by frame.</summary>
    public override string ToString() => string.Join('\n', told.TakeLast(MishapsTold));
}
