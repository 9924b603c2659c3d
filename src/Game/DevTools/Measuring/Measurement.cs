using System.Diagnostics;
using System.Globalization;

namespace Mirelglow;

/// <summary>
/// How fast the game starts and runs, as "name: value" lines. A frame's time is the processor's: running it and telling
/// what to draw. What the graphics device makes of it, and the wait for the display, are not in it.
/// </summary>
static class Measurement
{
    const int WarmUpFrames = 120, FramesOfRest = 10, MostSecondsToMenu = 30;

    /// <summary>A map or the menu rests only when it has said its greeting and its play button has begun to pulse.</summary>
    const int FramesOfArrival = 300;

    static double MemoryMegabytes => Environment.WorkingSet / 1048576.0;

    /// <summary>The most that the process has held at any moment.</summary>
    public static double MostMegabytes
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return process.PeakWorkingSet64 / 1048576.0;
        }
    }

    public static int Run(StartOptions options)
    {
        using var folder = DataFolder.Temporary();
        using var platform = GameWindow.Open(options, folder, out var store);
        using var host = new Host(platform, seed: 1) { Store = store };
        if (options.Level != null) Stage.Loaded += static (_, _) => BeginAtOnce();
        Opening.Begin(host, options);

        var frame = new TimedFrame(platform, host);
        frame.Run();
        using var process = Process.GetCurrentProcess();
        Print("start_ms", (DateTime.Now - process.StartTime).TotalMilliseconds, "0");
        GameWindow.FinishStart(platform);
        if (Opening.FirstScene(options) == nameof(Scenes.Loader)) MeasureWayToMenu(frame, process);

        if (WorldMapLogic.instance != null || MainMenuLogic.instance != null)
            for (int i = 0; i < FramesOfArrival; i++) frame.Run(isDrawn: false);
        for (int i = 0; i < WarmUpFrames; i++) frame.Run();
        MeasureRest(frame, options.Frames);
        if (The.gameLogic is { } board) MeasureMove(board, frame);
        if (CampaignMapEngine.instance is { } map) MeasureScrolling(map, frame, options.Frames);
        if (options.Popup is { } sample) MeasurePopup(PopupSamples.Find(sample)!, frame, options.Frames);

        Print("memory_mb", MemoryMegabytes, "0");
        Print("memory_mb_most", MostMegabytes, "0");
        MeasureLanguages(frame);
        if (WorldMapLogic.instance != null) MeasureShop(frame);
        if (WorldMapLogic.instance != null) MeasureTravel(frame);
        MeasureEvening(The.levelAbstract?.levelParameters?.indexTotal + 1 ?? 1, options.LevelsInARow, frame);
        var (write, read) = SaveMeasurement.Run();
        Print("save_write_ms", write, "0.000");
        Print("save_read_ms", read, "0.000");
        MeasureStatistics(frame);
        return 0;
    }

    static void MeasureRest(TimedFrame frame, int frames, string name = "frame")
    {
        var rest = frame.Rest(frames);
        PrintTimes(name, rest.Times);
        Print(name + "_bytes", rest.BytesEachFrame, "0");
        if (rest.OnlineFrames == 0 || name != "frame") return;
        Print("online_frames", rest.OnlineFrames, "0");
        Print("online_frame_bytes", (double)rest.OnlineBytes / rest.OnlineFrames, "0");
    }

    /// <summary>From the start of the process: when the menu shows its buttons, and when the server has let the player in.</summary>
    static void MeasureWayToMenu(TimedFrame frame, Process process)
    {
        var clock = Stopwatch.StartNew();
        double begin = Clock.Real;
        PrintWhen("menu_ms", static () => MainMenuLogic.instance is { loaded: true });
        if (Auth.IsAuthEnabled()) PrintWhen("login_ms", Auth.IsAuthorized);

        void PrintWhen(string name, Func<bool> isReached)
        {
            while (!isReached())
            {
                if (clock.Elapsed.TotalSeconds > MostSecondsToMenu) return;
                // The game waits in its own time, so frames must come no faster than in a player's window.
                DesktopPlatform.Sleep(Math.Max(0, Clock.Real - begin - clock.Elapsed.TotalSeconds));
                frame.Run();
            }
            Print(name, (DateTime.Now - process.StartTime).TotalMilliseconds, "0");
        }
    }

    // The board is measured, not the popup before it.
    public static void BeginAtOnce()
    {
        if (The.gameLogic is { } board) board.missionPopupAtStart = false;
    }

    /// <summary>The level's best move, from the swap until the board rests: its busiest moment.</summary>
    static void MeasureMove(GameLogic board, TimedFrame frame)
    {
        if (!TryMove(board)) return;
        var times = new List<double>();
        for (int still = 0; still < FramesOfRest && !board.gameEnded; still = board.IsInputLocked() ? 0 : still + 1) times.Add(frame.Run());
        PrintTimes("move", times);
        Print("move_ms_worst", times[^1], "0.000");
    }

    static bool TryMove(GameLogic board) =>
        board.GetBestMove(board.GetPossibleMoves(checkReady: true)) is { } move && board.Swap(move.First, move.Second);

    /// <summary>Level after level, with the map between them: what stays from one to the next shows here.</summary>
    static void MeasureEvening(int first, int levels, TimedFrame frame)
    {
        const int FramesOfAChange = 240, MostFramesOfPlay = 60 * 90, FramesOfAnEnd = 900, FramesForAPicture = 30;
        StoryOrder.IsTold = false;
        for (int number = first; number < first + levels && AllLevels.FindLevel(number) is { } level; number++)
        {
            MadeUpProgress.TryReach(number);
            The.scenesLogic.LoadWorldMapScene(level.levelParameters!.campaign);
            Pass(FramesOfAChange);
            The.scenesLogic.LoadLevel(level);
            Pass(FramesOfAChange);
            double most = 0;
            for (int i = 0; i < MostFramesOfPlay && The.gameLogic is { gameEnded: false } board; i += FramesForAPicture)
            {
                if (board.IsAtRest && !IngamePopupGeneral.PopupsShown()) TryMove(board);
                Pass(FramesForAPicture);
                most = Math.Max(most, MemoryMegabytes);
            }
            Pass(FramesOfAnEnd);
            Print($"memory_mb_level_{number}", Math.Max(most, MemoryMegabytes), "0");
        }

        // Few pictures, or this would take an evening. A scene that is being read takes its real time.
        void Pass(int frames)
        {
            for (int i = 0; i < frames || PreloadScreen.IsShown(); i++) frame.Run(isDrawn: i % FramesForAPicture == 0);
        }
    }

    /// <summary>Up and down the whole map, and from side to side, as fast as a lively hand.</summary>
    static void MeasureScrolling(CampaignMapEngine map, TimedFrame frame, int frames)
    {
        const float FramesForLength = 90, FramesForWidth = 400;
        var times = new List<double>(frames);
        var clock = Stopwatch.StartNew();
        for (int i = 0; i < frames; i++)
        {
            map.SetScrollPercent(Swing(i / FramesForWidth), Swing(i / FramesForLength), updateScrollBars: true);
            times.Add(frame.Run());
        }
        Print("scroll_pictures_per_second", frames / clock.Elapsed.TotalSeconds, "0");
        PrintTimes("scroll", times);

        static float Swing(float ways) => (1 + MathF.Sin(ways * MathF.PI)) / 2;
    }

    /// <summary>
    /// Each language once, as a player picks it: from the press on its flag to the first picture in it. The last is the one it began with.
    /// </summary>
    static void MeasureLanguages(TimedFrame frame)
    {
        const int FramesOfMotion = 40;
        var first = The.languageSetup.CurrentLanguage;
        var times = new List<double>();
        foreach (var language in The.languageSetup.GetAllowedLanguages().OrderBy(language => language == first).ToArray())
        {
            LanguagePickerPopup.ShowPopup(CustomLanguageButton.OnLanguageChanged);
            for (int i = 0; i < FramesOfMotion; i++) frame.Run(isDrawn: i == 0);
            if (Array.Find([.. Stage.FindAll<LanguageButton>()], button => button.langauge == language) is not { } flag) return;
            double start = SystemClock.ProcessorMilliseconds;
            flag.SetLanguage();
            double time = SystemClock.ProcessorMilliseconds - start + frame.Run();
            // What waits for the picker to close counts too.
            start = SystemClock.ProcessorMilliseconds;
            for (int i = 0; i < FramesOfMotion; i++) frame.Run(isDrawn: false);
            times.Add(time + SystemClock.ProcessorMilliseconds - start);
        }
        Print("languages", times.Count, "0");
        times.Sort();
        Print("language_ms_median", times[times.Count / 2], "0");
        Print("language_ms_worst", times[^1], "0");
    }

    /// <summary>From the first wish for each of the shop's screens to its first picture, and its garbage at rest.</summary>
    static void MeasureShop(TimedFrame frame)
    {
        const int FramesOfMotion = 90;
        foreach (var wish in (ShopFocusType[])[ShopFocusType.Ruby, ShopFocusType.Spells, ShopFocusType.Custom1, ShopFocusType.Life])
        {
            if (wish == ShopFocusType.Life) Wealth.Consume(WealthType.LIVES, 1, TransactionType.SpendLife);
            string name = "shop_" + EnumText.Name(wish).ToLowerInvariant();
            double start = SystemClock.ProcessorMilliseconds;
            PopupManager.OpenShop(wish, null);
            Print(name + "_open_ms", SystemClock.ProcessorMilliseconds - start + frame.Run(), "0");
            for (int i = 0; i < FramesOfArrival + FramesOfMotion; i++) frame.Run(isDrawn: i >= FramesOfArrival);
            MeasureRest(frame, WarmUpFrames, name);
            IngamePopupGeneral.CloseAll();
            for (int i = 0; i < FramesOfMotion; i++) frame.Run(isDrawn: false);
        }
        Wealth.ReturnLife();
    }

    /// <summary>
    /// Its list from end to end and back at the speed of a fling, and then the popup anew: from the wish to its first picture.
    /// </summary>
    static void MeasurePopup(Action show, TimedFrame frame, int frames)
    {
        const float UnitsEachFrame = 60;
        if (IngamePopupGeneral.GetLastVisiblePopup() is not { } popup) return;
        if (popup.InChildren<ScrollView>() is { } list)
        {
            var times = new List<double>(frames);
            float framesForLength = Math.Max(list.ContentBounds.Width, list.ContentBounds.Height) / UnitsEachFrame;
            for (int i = 0; i < frames; i++)
            {
                list.NormalizedPosition = new(1 - Math.Abs(i / framesForLength % 2 - 1));
                times.Add(frame.Run());
            }
            PrintTimes("list", times);
        }
        popup.onClose = null;
        popup.InstantHide(close: true);
        frame.Run();
        double start = SystemClock.ProcessorMilliseconds;
        show();
        Print("popup_open_ms", SystemClock.ProcessorMilliseconds - start + frame.Run(), "0.0");
    }

    /// <summary>From the wish for a scene to its first picture, without the cover; and what many visits to a level leave behind.</summary>
    static void MeasureTravel(TimedFrame frame)
    {
        const int FirstVisits = 3, Visits = 50, FramesOfVisit = 3;
        string map = Stage.ActiveName;
        var level = WorldMapLogic.NextLevel is { } next ? ProgressLogic.GetLevelConfig(next) : null;
        var returns = new List<double>();
        double megabytes = 0;
        for (int visit = 0; visit < FirstVisits + Visits; visit++)
        {
            if (visit == FirstVisits) megabytes = SettledMegabytes();
            The.nextLevel = level;
            Enter(nameof(Scenes.Game));
            returns.Add(Enter(map));
        }
        Print("level_to_map_ms", returns.Order().ElementAt(returns.Count / 2), "0");
        Print("fifty_visits_mb", SettledMegabytes() - megabytes, "0.0");
        Print("map_to_map_ms", Enter(map == "Map1" ? "Map2" : "Map1"), "0");

        double Enter(string scene)
        {
            var clock = Stopwatch.StartNew();
            for (var load = Stage.LoadSceneAsync(scene); load is { Done: false };) frame.Run();
            double milliseconds = clock.Elapsed.TotalMilliseconds;
            for (int i = 0; i < FramesOfVisit; i++) frame.Run();
            return milliseconds;
        }

        double SettledMegabytes()
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            return MemoryMegabytes;
        }
    }

    /// <summary>What a frame pays for the largest event, with all reporters.</summary>
    static void MeasureStatistics(TimedFrame frame)
    {
        const int Events = 200;
        StatisticCollector.Init();
        StatisticCollector.SetUserId("measured");
        var times = new List<double>(Events);
        for (int i = 0; i < Events; i++)
        {
            frame.Run(isDrawn: false);
            long start = Stopwatch.GetTimestamp();
            StartLevelStat.ReportLevelStart(The.levelAbstract, EStatisticLevelStartKind.PlayButton, 5, -1, 0, 0, 0);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        PrintTimes("statistic", times);
    }

    static void PrintTimes(string name, List<double> times)
    {
        times.Sort();
        Print(name + "_ms_median", times[times.Count / 2], "0.000");
        Print(name + "_ms_p99", times[times.Count * 99 / 100], "0.000");
    }

    static void Print(string name, double value, string format) =>
        Console.WriteLine($"{name}: {value.ToString(format, CultureInfo.InvariantCulture)}");
}
