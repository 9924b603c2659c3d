using System.Numerics;
using SkiaSharp;

namespace Mirelglow;

/// <summary>
/// A player without a plan, who has nothing but pointer, keys, window and clock. The walk fails on an error in the log, on a screen from
/// which no input leads on, and on a counter below zero.
/// </summary>
sealed class Wanderer
{
    const int StepsTold = 30, StepsForAPicture = 25;
    /// <summary>After so many steps that changed nothing, the wanderer looks for a way on in earnest.</summary>
    const int StepsOfPatience = 80;
    /// <summary>A dialogue takes a round of taps for each line.</summary>
    const int RoundsOfSearch = 12;

    static readonly (int, int)[] sizes = [(720, 1280), (409, 728), (1280, 800), (1366, 768), (700, 700), (1920, 1080), (360, 800)];
    static readonly Key[] keys =
    [
        Key.Escape, Key.Escape, Key.Escape, Key.Return, Key.Return, Key.Space, Key.Tab,
        Key.Backspace, Key.Left, Key.Right, Key.Up, Key.Down,
    ];
    static readonly string[] words = ["7", "-1", "99999999999", "abc", " ", "[b]{0}", "سلام", "魔法"];

    readonly WanderingDevice device;
    readonly Random whim;
    readonly Action[] habits;
    readonly Queue<string> lastSteps = new();
    readonly SortedSet<string> seen = new(StringComparer.Ordinal);

    Wanderer(WanderingDevice device, int seed)
    {
        (this.device, whim) = (device, new Random(seed));
        (int Weight, Action Step)[] weighted =
        [
            (400, TapButton), (40, TapButtonTwice), (90, TapAnywhere), (60, Drag), (15, TurnWheel), (70, PressKey), (10, TypeText),
            (150, Wait), (100, PlaySomeMoves), (12, Resize), (6, HideWindow), (8, LetTimePass), (2, SetClockWrong), (5, Restart),
        ];
        habits = [.. weighted.SelectMany(habit => Enumerable.Repeat(habit.Step, habit.Weight))];
    }

    Host Host => device.Host;
    HostInput Input => Host.Input;

    /// <summary>What changes when the player gets on.</summary>
    static string Place => $"{Stage.ActiveName} {IngamePopupGeneral.GetLastVisiblePopup().Alive()?.GetType().Name}".TrimEnd();
    static (string, int, int?) Situation => (Place, IngamePopupGeneral.GetAllPopupCount(), The.gameLogic.Alive()?.moves);

    /// <exception cref="OptionException"/>
    public static int Run(StartOptions options)
    {
        var content = GameContent.Read();
        Host.Prepare = host => GameContent.Bring(host, content);       // read once for all starts
        return Walk(options, Console.Out) ? 0 : 1;
    }

    public static bool Walk(StartOptions options, TextWriter report)
    {
        using var device = new WanderingDevice(options);
        var wanderer = new Wanderer(device, options.Seed);
        try
        {
            int steps = wanderer.WalkFor(options.Frames);
            report.WriteLine($"Seed {options.Seed}: {steps} steps, {ProgressLogic.GetTotalCompletedLevelsCount(The.progress)} levels won. "
                + $"Seen: {string.Join(", ", wanderer.seen)}.");
            return true;
        }
        catch (Exception fault)
        {
            report.WriteLine(
                $"Seed {options.Seed} fails in frame {device.Frames} at {Place}. The last steps:\n{string.Join('\n', wanderer.lastSteps)}");
            report.WriteLine(fault is InvalidOperationException ? fault.Message : fault);
            if (options.ShotFile != null) Shot.Save(device.Host, options.ShotFile);
            return false;
        }
    }

    int WalkFor(int frames)
    {
        int steps = 0;
        for (int idle = 0; device.Frames < frames; steps++)
        {
            var before = Situation;
            if (device.HasQuit) StartAgain();
            else Any(habits)();
            Host.Run(whim.Next(3) == 0 ? whim.Next(1, 6) : whim.Next(10, 50));
            seen.UnionWith(Place.Split(' '));
            CheckCounters();
            if (steps % StepsForAPicture == 0) DrawUnseen();
            idle = Situation == before ? idle + 1 : 0;
            if (idle > 0 && idle % StepsOfPatience == 0) FindWayOn();
        }
        return steps;
    }

    T Any<T>(IReadOnlyList<T> choices) => choices[whim.Next(choices.Count)];
    Vector2 AnyPoint() => new(whim.Next(Screen.Width), whim.Next(Screen.Height));
    TimeSpan AnyAbsence() => TimeSpan.FromMinutes(Math.Round(Math.Pow(3000, whim.NextDouble())));

    void Note(string step)
    {
        if (lastSteps.Count == StepsTold) lastSteps.Dequeue();
        lastSteps.Enqueue($"{device.Frames,8} {Place}: {step}");
    }

    void Tap(Vector2 point)
    {
        object? target = Host.Pointer.TargetAt(point);
        // Or every walk would soon be one of a beginner.
        bool isFatal = IngamePopupGeneral.GetLastVisiblePopup() is SettingsPopup settings
            && target as SceneObject == settings.deleteSaveButton?.Owner;
        if (isFatal && whim.Next(30) > 0) return;
        Note($"tap {point.X:0},{point.Y:0} {target}");
        Input.Tap(point.X, point.Y);
    }

    void TapAnywhere() => Tap(AnyPoint());
    void TapButton() => Tap(AnyButton());
    Vector2 AnyButton() => Input.Reachable() is { Count: > 0 } buttons ? Any(buttons) : AnyPoint();

    void TapButtonTwice()
    {
        var point = AnyButton();
        Tap(point);
        Host.Run(whim.Next(12));
        Tap(point);
    }

    void Drag() => Drag(AnyPoint(), AnyPoint());

    void Drag(Vector2 from, Vector2 to)
    {
        Note($"drag {from.X:0},{from.Y:0} to {to.X:0},{to.Y:0}");
        Input.Drag(from, to);
    }

    void TurnWheel()
    {
        Note("wheel");
        Input.Wheel(whim.Next(-5, 6) / 10f);
    }

    void PressKey() => Press(Any(keys));

    void Press(Key key)
    {
        Note($"key {key}");
        Input.Key(key);
    }

    void TypeText()
    {
        string word = Any(words);
        Note($"type \"{word}\"");
        Input.Text(word);
    }

    void Wait()
    {
        Note("wait");
        Host.Run(whim.Next(30, 180));
    }

    // Chance alone would never see the end of a level.
    void PlaySomeMoves()
    {
        for (int moves = whim.Next(4, 30); moves > 0 && TryMove(); moves--)
            for (int frames = 0; frames < 600 && The.gameLogic.Alive() is { IsAtRest: false, gameEnded: false }; frames++) Host.Run();
    }

    bool TryMove()
    {
        if (The.gameLogic.Alive() is not { gameStarted: true, gameEnded: false } board || IngamePopupGeneral.PopupsShown()) return false;
        if (board.GetBestMove(board.GetPossibleMoves(checkReady: true)) is not { } move) return false;
        Drag(HostInput.PlaceOf(move.First), HostInput.PlaceOf(move.Second));
        Host.Run(15);
        return true;
    }

    void Resize()
    {
        var size = Any(sizes);
        Note($"resize to {size}");
        device.Resize(size);
    }

    void HideWindow()
    {
        var away = AnyAbsence();
        Note($"hide the window for {away}");
        Host.Hide(away);
    }

    void LetTimePass()
    {
        var time = AnyAbsence();
        Note($"let {time} pass");
        device.LetPass(time);
    }

    void SetClockWrong()
    {
        var error = AnyAbsence() * whim.Next(-1, 2);
        Note($"set the clock wrong by {error}");
        device.SetClockWrong(error);
    }

    // Half the time it first makes sure that it needn't: a new start would hide a dead end.
    void Restart()
    {
        if (whim.Next(2) == 0) FindWayOn();
        StartAgain();
    }

    void StartAgain()
    {
        var away = AnyAbsence();
        Note($"start again after {away}");
        device.Restart(away);
    }

    void FindWayOn()
    {
        var stuck = Situation;
        for (int round = 0; round < RoundsOfSearch; round++)
        {
            Action[] tries =
            [
                Wait,
                () => TryMove(),
                () => Press(Key.Escape),
                TapAnywhere,
                Drag,
                .. Input.Reachable().Select(Action (point) => () => Tap(point)),
            ];
            foreach (var step in tries)
            {
                step();
                for (int i = 0; i < 40; i++)
                {
                    if (Situation != stuck || device.HasQuit) return;
                    Host.Run();
                }
            }
        }
        throw new InvalidOperationException("No input leads on from here.");
    }

    static void CheckCounters()
    {
        foreach (var kind in EnumText.Values<WealthType>()) Check(kind, Wealth.Get(kind));
        if (The.progress is not { } progress) return;
        foreach (var (kind, count) in progress.Boosters) Check(kind, count);
        foreach (var (kind, count) in progress.collectibles ?? []) Check(kind, count);
        Check("Stars", ProgressLogic.GetSpendableStars());

        static void Check(object counter, int count)
        {
            if (count < 0) throw new InvalidOperationException($"{counter} stands at {count}.");
        }
    }

    // Drawing has faults of its own, but nobody needs the pixels.
    void DrawUnseen()
    {
        using var canvas = new SKNoDrawCanvas(Screen.Width, Screen.Height);
        Host.Draw(canvas, Screen.Width, Screen.Height);
    }
}
