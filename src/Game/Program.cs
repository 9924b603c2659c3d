/*
 * Reads the arguments, runs the one command they choose and returns its result as the exit code.
 * Unreadable options and an OptionException give 2, other failures that StartFault can explain
 * give 1.
 */
using Mirelglow;

Terminal.Join();
// Set before any command runs, so that each finds it in place.
Host.Prepare = GameContent.Bring;
if (!StartOptions.TryRead(args, out var options, out string fault))
{
    Console.Error.WriteLine(fault);
    Console.Error.WriteLine(StartOptions.Help);
    return 2;
}
try
{
    return options.Command switch
    {
        StartCommand.Help => Say(StartOptions.Help),
        StartCommand.Shot => Shot.Take(options),
        StartCommand.Film => Film.Take(options),
        StartCommand.Measure => Measurement.Run(options),
        StartCommand.MeasureScreens => ScreenMeasurement.Run(options),
        StartCommand.TryLevels => BotPlay.Run(options),
        StartCommand.PlayStory => StoryPlay.Run(options),
        StartCommand.TryPopups => PopupTour.Run(options),
        StartCommand.Wander => Wanderer.Run(options),
        _ => GameWindow.Play(options),
    };
}
catch (Exception error) when (StartFault.Explain(error) is { } reason)
{
    if (options.Command == StartCommand.Play) Terminal.Tell("Mirelglow can't start", reason);
    else Console.Error.WriteLine(reason);
    return error is OptionException ? 2 : 1;
}

static int Say(string text)
{
    Console.WriteLine(text);
    return 0;
}
