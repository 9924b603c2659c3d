namespace Mirelglow.Tests;

/// <summary>
/// A player with a save file. <see cref="Restart"/> ends the program and starts it again, as the player would; whoever
/// wants to see what is on the disk reads it with <see cref="Stored"/>.
/// </summary>
sealed class Player : IDisposable
{
    readonly string file = Path.Combine(Path.GetTempPath(), $"mirelglow-{Guid.NewGuid():N}.db");
    DateTime now = new(2031, 5, 4, 9, 0, 0, DateTimeKind.Utc);
    Host host;

    /// <summary>Opens the game's own menu, with its own levels.</summary>
    readonly bool isRealGame;

    readonly Action? atStart;

    /// <param name="atStart">Runs at each start, before the game does anything.</param>
    public Player(bool isRealGame = false, Action? atStart = null)
    {
        (this.isRealGame, this.atStart) = (isRealGame, atStart);
        host = Start();
    }

    public Host Host => host;

    Host Start()
    {
        var started = new Host(new MemoryPlatform(720, 1280)) { Store = Preferences.Open(file) };
        started.SetUtc(now);
        atStart?.Invoke();
        if (isRealGame)
        {
            started.Stage.Load("Loader");
            started.Until(() => Stage.ActiveName == "Menu");
            started.Run(2);
            return started;
        }
        The.gameKind = GameKind.Campaign;
        The.config.levelCount.Clear();
        The.config.Reset();
        The.config.campaignInfo.Clear();
        AddLevels(Campaign.FirstCampaign, firstTotal: 1, count: 3);
        AddLevels(Campaign.SecondCampaign, firstTotal: 4, count: 2);
        CommonScript.CreateInstance();
        Integration.Init();
        return started;
    }

    // The first star at 1000 points, 20 moves.
    static void AddLevels(Campaign campaign, int firstTotal, int count)
    {
        for (int index = 1; index <= count; index++)
        {
            var level = new SceneObject().Add<LevelConfig>();
            level.TargetScore = 1000;
            level.MoveLimit = 20;
            level.CreateNewLevelParameters();
            level.SetCampaignIndex(campaign, index);
            level.SetIndexTotal(firstTotal + index - 1);
            The.campaigns.Add(campaign, level);
        }
        The.campaigns.SetLevelCount(campaign, count);
        The.config.levelCountDict![campaign] = count;
        The.config.campaignInfo[campaign] = new CampaignConfig { campaign = campaign, levelCount = count };
    }

    /// <summary>A board stands in the scene, but nobody plays on it.</summary>
    public static void OpenBoard(int index)
    {
        The.levelAbstract = The.campaigns.GetLevelByIndex(Campaign.FirstCampaign, index);
        The.gameLogicAbstract = new SceneObject("Board") { Active = false }.Add<GameLogic>();
    }

    /// <summary>The program ends, some time passes, it starts again.</summary>
    public void Restart(TimeSpan away = default)
    {
        Quit();
        StartAgain(away);
    }

    /// <summary>The program ends, its file is lost, and it starts again.</summary>
    public void RestartWithoutFile()
    {
        Quit();
        File.Delete(file);
        StartAgain();
    }

    /// <summary>As a player does who copies the data folder to another machine. Neither game may run.</summary>
    public void CopyFileTo(Player other) => File.Copy(file, other.file, overwrite: true);

    /// <summary>Until <see cref="StartAgain"/> another player can have a turn.</summary>
    public void Quit()
    {
        host.Run();
        now = Clock.UtcNow;
        host.Dispose();
    }

    /// <summary>The program ends without a last word, and starts again with what had reached the disk.</summary>
    public void Kill()
    {
        string copy = CopyOfFile();
        now = Clock.UtcNow;
        host.Dispose();
        foreach (string part in (string[])["", "-wal", "-shm"]) File.Delete(file + part);
        foreach (string part in (string[])["", "-wal"]) if (File.Exists(copy + part)) File.Move(copy + part, file + part);
        host = Start();
    }

    string CopyOfFile()
    {
        string copy = file + ".copy";
        foreach (string part in (string[])["", "-wal"]) if (File.Exists(file + part)) File.Copy(file + part, copy + part, overwrite: true);
        return copy;
    }

    public void StartAgain(TimeSpan away = default)
    {
        now += away;
        host = Start();
    }

    /// <summary>Lets time pass in the running program, a step a second.</summary>
    public void Wait(TimeSpan time)
    {
        var end = Clock.UtcNow + time;
        while (Clock.UtcNow < end)
        {
            host.SetUtc(Clock.UtcNow.AddSeconds(1));
            host.Run();
        }
    }

    /// <summary>What the file holds when the present frame has ended.</summary>
    public JsonObject Stored(string key)
    {
        host.Run();
        return StoredIfKilledNow(key);
    }

    /// <summary>What another program would find in the file now.</summary>
    public JsonObject StoredIfKilledNow(string key)
    {
        using var preferences = Preferences.Open(CopyOfFile());
        return JsonObject.Parse(preferences.Get(key, ""))!;
    }

    public void Dispose()
    {
        host.Dispose();
        foreach (string left in Directory.GetFiles(Path.GetDirectoryName(file)!, Path.GetFileName(file) + "*")) File.Delete(left);
    }
}
